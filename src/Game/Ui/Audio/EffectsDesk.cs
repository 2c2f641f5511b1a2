namespace Lanting;

/// <summary>
/// Plays effects as somebody would who listens: nothing that has several takes sounds the same twice running, one sound
/// covers what else is asked for in its moment, even if that has just begun, and of a crowd only a few are heard.
/// </summary>
sealed class EffectsDesk(AudioSource source)
{
    /// <summary>Seconds that are heard as one moment. What has sounded longer than a beginning is not cut off.</summary>
    const float Moment = 0.25f, Beginning = 0.1f;

    const float Softer = 0.7f;
    const double GoldenSection = 0.618034;

    static readonly Dictionary<Clip, Clip[]> Covered = new()
    {
        [Clip.PlaceBuilding] = [Clip.PopupClose, Clip.CoinsCashSpent, Clip.DropBuilding],
        [Clip.NewBuilding] = [Clip.PopupOpen, Clip.MoveBuilding],
        [Clip.LiftBuilding] = [Clip.PopupClose, Clip.MoveBuilding],
        [Clip.CollectCoinsCash] = [Clip.Woosh],
        [Clip.CollectXP] = [Clip.Woosh],
        [Clip.QuestComplete] = [Clip.Woosh, Clip.RewardPling, Clip.PopupClose],
        [Clip.UpgradeBuilding] = [Clip.Woosh, Clip.CoinsCashSpent, Clip.PopupClose],
        [Clip.LevelUp] = [Clip.PopupOpen],
        [Clip.TreasureChestBurstOpen] = [Clip.TreasureChestOpenTap, Clip.CurrencyFountain],
        [Clip.TreasureChestBurstOpen2] = [Clip.TreasureChestOpenTap, Clip.CurrencyFountain]
    };

    /// <summary>Seconds between two that are heard; those that follow soon are softer.</summary>
    static readonly Dictionary<Clip, float> Pauses = new() { [Clip.SceneryDestroy] = 0.3f, [Clip.RewardPling] = 0.6f };

    readonly Dictionary<Clip, List<AudioClip>> _takes = [];
    readonly Dictionary<Clip, Played> _last = [];
    readonly Dictionary<Clip, double> _playedAlone = [];

    /// <summary>The first take also tells the length.</summary>
    public AudioClip? Find(Clip clip) => _takes.TryGetValue(clip, out List<AudioClip>? takes) ? takes[0] : null;

    public void Add(Clip clip, AudioClip take)
    {
        if (_takes.TryGetValue(clip, out List<AudioClip>? takes)) takes.Add(take);
        else _takes[clip] = [take];
    }

    /// <param name="alone">Left out while the same clip, played this way, still sounds.</param>
    public void Play(Clip clip, bool alone, float volume)
    {
        if (!_takes.TryGetValue(clip, out List<AudioClip>? takes)) return;
        double now = Time.UnscaledNow;
        Played last = _last.GetValueOrDefault(clip, Played.Never);
        if (IsCovered(clip))
        {
            // The first of a series stands for the others, heard or not.
            _last[clip] = last with { At = now };
            return;
        }
        if (alone)
        {
            if (_playedAlone.TryGetValue(clip, out double before) && now - before <= takes[0].Length) return;
            _playedAlone[clip] = now;
        }
        // Twice in one frame would only be louder.
        if (last.Frame == Time.Frame) return;
        if (Pauses.TryGetValue(clip, out float pause))
        {
            if (now - last.At < pause) return;
            if (now - last.At < 2 * pause) volume = last.Volume * Softer;
        }
        if (Covered.TryGetValue(clip, out Clip[]? covered)) TakeBack(covered);
        // Steps of the golden section: each take as often as the others, never twice running, and no order to be heard.
        int turn = last.Turn + 1, take = (int)(turn * GoldenSection % 1 * takes.Count);
        _last[clip] = new Played(now, Time.Frame, turn, take, volume);
        source.PlayOnce(takes[take], volume);
    }

    bool IsCovered(Clip clip)
    {
        foreach (var (cover, covered) in Covered)
            if (_last.TryGetValue(cover, out Played last) && Time.UnscaledNow - last.At < Moment && covered.Contains(clip)) return true;
        return false;
    }

    void TakeBack(Clip[] clips)
    {
        foreach (Clip clip in clips)
            if (_last.TryGetValue(clip, out Played last) && Time.UnscaledNow - last.At < Beginning) source.Stop(_takes[clip][last.Take]);
    }

    readonly record struct Played(double At, long Frame, int Turn, int Take, float Volume)
    {
        public static readonly Played Never = new(double.NegativeInfinity, -1, 0, 0, 1);
    }
}
