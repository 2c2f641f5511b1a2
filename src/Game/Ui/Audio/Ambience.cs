using Lanting.Sound;

namespace Lanting;

/// <summary>
/// The place itself, under music and effects: water, people, rain, crickets. Whatever makes one of them says again and again how near
/// it is; what nobody speaks of any more falls silent. It goes by the switch of the effects, but no voice cuts it off.
/// </summary>
public sealed class Ambience(AudioSource music) : SingletonBehaviour<Ambience>
{
    const float SecondsToChange = 1.5f, SecondsToSwitchOff = 0.4f, SecondsToBeForgotten = 1;

    /// <summary>In the pauses of the music one listens.</summary>
    const float LouderAlone = 1.6f;

    /// <summary>All loops are as loud as music; here they lie 10 to 16 dB below it.</summary>
    static readonly Dictionary<PlaceSound, float> FullVolumes = new()
    {
        [PlaceSound.Water] = 0.17f, [PlaceSound.Market] = 0.17f, [PlaceSound.Rain] = 0.27f, [PlaceSound.Crickets] = 0.13f
    };

    readonly List<Layer> _layers = [];

    /// <summary>What the settings leave of it.</summary>
    public float Volume { get; set; }

    /// <param name="nearness">0 … 1.</param>
    public static void Hear(PlaceSound what, float nearness)
    {
        if (!IsAvailable) return;
        Layer layer = Instance._layers[(int)what];
        (layer.Nearness, layer.HeardOf) = (Math.Clamp(nearness, 0, 1), Time.UnscaledNow);
    }

    public void SetLoop(PlaceSound what, AudioClip loop) => _layers[(int)what].Source.Clip = loop;

    protected override void OnCreate()
    {
        base.OnCreate();
        foreach (PlaceSound what in Enum.GetValues<PlaceSound>()) _layers.Add(new Layer(Owner.Add(new AudioSource { Loop = true, Volume = 0 }), FullVolumes[what]));
    }

    protected override void OnUpdate()
    {
        float volume = Volume * (music.IsPlaying ? 1 : LouderAlone), change = LouderAlone * Time.UnscaledDelta / (Volume > 0 ? SecondsToChange : SecondsToSwitchOff);
        foreach (Layer layer in _layers)
        {
            float wanted = Time.UnscaledNow - layer.HeardOf < SecondsToBeForgotten ? layer.Nearness * layer.FullVolume * volume : 0;
            float step = layer.FullVolume * change;
            AudioSource source = layer.Source;
            source.Volume += Math.Clamp(wanted - source.Volume, -step, step);
            if (source.Volume > 0 != source.IsPlaying) Switch(source);
        }
    }

    static void Switch(AudioSource source)
    {
        if (source.IsPlaying) source.Stop();
        else source.Play();
    }

    sealed class Layer(AudioSource source, float fullVolume)
    {
        public AudioSource Source => source;
        public float FullVolume => fullVolume;
        public float Nearness { get; set; }
        public double HeardOf { get; set; } = double.NegativeInfinity;
    }
}
