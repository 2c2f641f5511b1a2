using System.IO.Pipes;
using System.Runtime.InteropServices;
using System.Security.Cryptography;
using System.Text;

namespace Lanting.Engine;

/// <summary>
/// Keeps a data folder for one game: two would write over each other. Whoever comes second calls the first one's window to the
/// front. The system itself gives the folder free when a process ends, however it ends.
/// </summary>
sealed class FolderGuard : IDisposable
{
    const string FileName = "open.lock";
    const int MillisecondsForAnswer = 5000, AnyProcess = -1;

    readonly FileStream _lock;
    readonly CancellationTokenSource _end = new();
    TaskCompletionSource? _call;

    FolderGuard(FileStream held, string folder)
    {
        _lock = held;
        _ = Listen(PipeFor(folder));
    }

    /// <param name="isShown">Another game has the folder, and its window has come to the front.</param>
    public static FolderGuard? Take(string folder, out bool isShown)
    {
        Directory.CreateDirectory(folder);
        isShown = false;
        // A game that is just ending, or was killed a moment ago, is gone by the second time.
        return Lock(folder) ?? ((isShown = CallToFront(folder)) ? null : Lock(folder));
    }

    static FolderGuard? Lock(string folder)
    {
        try
        {
            return new FolderGuard(new FileStream(Path.Combine(folder, FileName), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None), folder);
        }
        catch (IOException)
        {
            return null;
        }
    }

    /// <returns>False when the game that has the folder doesn't answer.</returns>
    static bool CallToFront(string folder)
    {
        using NamedPipeClientStream pipe = new(".", PipeFor(folder), PipeDirection.In, PipeOptions.Asynchronous | PipeOptions.CurrentUserOnly);
        try
        {
            // Windows lets only the program in front pass its place on.
            if (OperatingSystem.IsWindows()) AllowSetForegroundWindow(AnyProcess);
            pipe.Connect(MillisecondsForAnswer);
            Task<int> answer = pipe.ReadAsync(new byte[1]).AsTask();
            return answer.Wait(MillisecondsForAnswer) && answer.Result == 1;
        }
        catch (Exception error) when (error is TimeoutException or IOException or UnauthorizedAccessException or AggregateException)
        {
            return false;
        }
    }

    /// <summary>To be asked on the window's thread, also while it is minimised: only then has somebody who calls been heard.</summary>
    public bool IsCalled() => Interlocked.Exchange(ref _call, null)?.TrySetResult() == true;

    public void Dispose()
    {
        _end.Cancel();
        _lock.Dispose();
    }

    async Task Listen(string name)
    {
        try
        {
            while (!_end.IsCancellationRequested)
            {
                await using NamedPipeServerStream pipe = new(name, PipeDirection.Out, 1, PipeTransmissionMode.Byte, PipeOptions.Asynchronous | PipeOptions.CurrentUserOnly);
                await pipe.WaitForConnectionAsync(_end.Token);
                TaskCompletionSource call = new(TaskCreationOptions.RunContinuationsAsynchronously);
                _call = call;
                await call.Task.WaitAsync(TimeSpan.FromMilliseconds(MillisecondsForAnswer), _end.Token).ContinueWith(_ => { });
                if (call.Task.IsCompleted) await pipe.WriteAsync(new byte[] { 1 }, _end.Token);
            }
        }
        catch (Exception error) when (error is OperationCanceledException or IOException or UnauthorizedAccessException)
        {
            // Whoever calls then reads that the game is open and doesn't answer.
        }
    }

    [DllImport("user32.dll")]
    static extern bool AllowSetForegroundWindow(int process);

    static string PipeFor(string folder) => "lanting-" + Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(Path.GetFullPath(folder))))[..16];
}
