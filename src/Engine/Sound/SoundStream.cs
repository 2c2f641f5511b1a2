using Microsoft.Xna.Framework.Audio;

namespace Lanting.Engine;

/// A long clip on its way from disk to the sound device. The device always has a few seconds to go on with, so neither a slow
/// disk nor a long frame can be heard.
sealed class SoundStream : IDisposable
{
    const int PiecesASecond = 2, PiecesAhead = 8;

    readonly SampleFile _file;
    readonly DynamicSoundEffectInstance _sound;
    readonly byte[] _piece;
    Task<int> _reading;

    /// <param name="opening">What comes before the file's samples.</param>
    public SoundStream(byte[] opening, SampleFile file, int rate, bool loops)
    {
        (_file, _sound, _piece) = (file, new DynamicSoundEffectInstance(rate, AudioChannels.Stereo), new byte[rate / PiecesASecond * 4]);
        if (opening.Length > 0) _sound.SubmitBuffer(opening);
        _reading = Read(loops);
    }

    public SoundEffectInstance Sound => _sound;

    /// Hands over what was read. False when everything was heard.
    public bool Advance(bool loops)
    {
        if (!_reading.IsCompleted || _sound.PendingBufferCount >= PiecesAhead) return true;
        int count = _reading.GetAwaiter().GetResult();
        if (count == 0 && (!loops || _file.IsLost)) return _sound.PendingBufferCount > 0;
        if (count > 0) _sound.SubmitBuffer(_piece, 0, count);
        _reading = Read(loops);
        return true;
    }

    public void Dispose()
    {
        // Without this the device would keep the buffers.
        _sound.Stop();
        _sound.Dispose();
        _reading.ContinueWith(_ => _file.Dispose(), TaskScheduler.Default);
    }

    Task<int> Read(bool loops) => Task.Run(() => _file.Read(_piece, loops));
}
