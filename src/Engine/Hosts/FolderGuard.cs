using System.Diagnostics;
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
    const int MillisecondsForAnswer = 5000, MillisecondsBetweenTries = 200, AnyProcess = -1;

    /// <summary>A game that closes still has a town to save.</summary>
    const double SecondsToClose = 10;

    static readonly TimeSpan UsualBeforeAnswer = TimeSpan.FromSeconds(0.5);

    readonly FileStream _lock;
    readonly CancellationTokenSource _closing = new();
    TaskCompletionSource? _call;

    FolderGuard(FileStream held, string folder)
    {
        _lock = held;
        _ = Listen(PipeFor(folder));
    }

    /// <summary>A game that closes just after it was called leaves nothing to look at.</summary>
    internal TimeSpan BeforeAnswer { get; set; } = UsualBeforeAnswer;

    enum Answer { Nobody, Silence, Shown }

    /// <param name="trouble">None when another game has the folder, and its window has come to the front.</param>
    /// <param name="waits">Told each time when a game that closes still has it.</param>
    public static FolderGuard? Take(string folder, out StartTrouble? trouble, Action? waits = null)
    {
        trouble = null;
        try
        {
            Files.CreateFolder(folder);
            TryToWrite(folder);
            long begin = Stopwatch.GetTimestamp();
            while (true)
            {
                if (Lock(folder) is { } guard) return guard;
                Answer answer = CallToFront(folder);
                if (answer == Answer.Shown) return null;
                if (answer == Answer.Nobody && Stopwatch.GetElapsedTime(begin).TotalSeconds < SecondsToClose)
                {
                    waits?.Invoke();
                    continue;
                }
                if ((answer == Answer.Nobody ? LockAnew(folder) : Lock(folder)) is { } late) return late;
                trouble = StartTrouble.Taken;
                return null;
            }
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Exception(error, folder);
            trouble = Files.IsOfFullDisk(error) ? StartTrouble.Full : StartTrouble.Closed;
            return null;
        }
    }

    /// <summary>From now on nobody is told that the game is open.</summary>
    public void BeginToClose() => _closing.Cancel();

    /// <summary>To be asked on the window's thread, also while it is minimised: only then has somebody who calls been heard.</summary>
    public bool IsCalled() => Interlocked.Exchange(ref _call, null)?.TrySetResult() == true;

    public void Dispose()
    {
        BeginToClose();
        _lock.Dispose();
    }

    /// <summary>The lock may be the only file that can still be written. A full disk is no reason to keep a player from his town.</summary>
    static void TryToWrite(string folder)
    {
        string probe = Path.Combine(folder, "tmp_" + FileName);
        try
        {
            Files.Create(probe, FileMode.OpenOrCreate).Dispose();
            File.Delete(probe);
        }
        catch (IOException error) when (Files.IsOfFullDisk(error))
        {
        }
    }

    /// <returns>None when somebody has it.</returns>
    static FolderGuard? Lock(string folder)
    {
        string path = Path.Combine(folder, FileName);
        try
        {
            return Open();
        }
        catch (UnauthorizedAccessException)
        {
            // Something else of that name, or a stranger's file: the folder decides who may play here.
            Files.PutAside(path);
            return Open();
        }

        FolderGuard? Open()
        {
            try
            {
                FileStream held = Files.Create(path, FileMode.OpenOrCreate, FileShare.None);
                Files.CloseToOthers(path);
                return new FolderGuard(held, folder);
            }
            catch (IOException error) when (Files.IsInUse(error))
            {
                return null;
            }
        }
    }

    /// <summary>Older games left a lock that everybody on the machine could hold. When no game of this player listens, it is a stranger's.</summary>
    static FolderGuard? LockAnew(string folder)
    {
        string path = Path.Combine(folder, FileName);
        if (!Files.IsOpenToOthers(path)) return null;
        File.Delete(path);
        return Lock(folder);
    }

    static Answer CallToFront(string folder)
    {
        using NamedPipeClientStream pipe = new(".", PipeFor(folder), PipeDirection.In, PipeOptions.Asynchronous | PipeOptions.CurrentUserOnly);
        try
        {
            // Windows lets only the program in front pass its place on.
            if (OperatingSystem.IsWindows()) AllowSetForegroundWindow(AnyProcess);
            pipe.Connect(MillisecondsBetweenTries);
            Task<int> answer = pipe.ReadAsync(new byte[1]).AsTask();
            return !answer.Wait(MillisecondsForAnswer + 2 * (int)UsualBeforeAnswer.TotalMilliseconds) ? Answer.Silence : answer.Result == 1 ? Answer.Shown : Answer.Nobody;
        }
        catch (Exception error) when (error is TimeoutException or IOException or UnauthorizedAccessException or AggregateException)
        {
            return Answer.Nobody;
        }
    }

    async Task Listen(string name)
    {
        try
        {
            while (!_closing.IsCancellationRequested)
            {
                await using NamedPipeServerStream pipe = new(name, PipeDirection.Out, 1, PipeTransmissionMode.Byte, PipeOptions.Asynchronous | PipeOptions.CurrentUserOnly);
                await pipe.WaitForConnectionAsync(_closing.Token);
                TaskCompletionSource call = new(TaskCreationOptions.RunContinuationsAsynchronously);
                _call = call;
                await call.Task.WaitAsync(TimeSpan.FromMilliseconds(MillisecondsForAnswer), _closing.Token).ContinueWith(_ => { });
                await Task.Delay(BeforeAnswer, _closing.Token);
                if (call.Task.IsCompleted) await pipe.WriteAsync(new byte[] { 1 }, _closing.Token);
            }
        }
        catch (Exception error) when (error is OperationCanceledException or IOException or UnauthorizedAccessException)
        {
            // Whoever calls then waits for the folder, and reads at last that it is taken.
        }
    }

    [DllImport("user32.dll")]
    static extern bool AllowSetForegroundWindow(int process);

    /// <summary>The same by whatever way the folder is reached. Only Linux tells capitals in its name from small letters.</summary>
    static string PipeFor(string folder)
    {
        string path = Resolve(Path.GetFullPath(folder));
        if (!OperatingSystem.IsLinux()) path = path.ToUpperInvariant();
        return "lanting-" + Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(path)))[..16];
    }

    static string Resolve(string path)
    {
        path = Path.TrimEndingDirectorySeparator(path);
        if (Path.GetDirectoryName(path) is not { } parent) return path;
        DirectoryInfo here = new(Path.Combine(Resolve(parent), Path.GetFileName(path)));
        return here.ResolveLinkTarget(returnFinalTarget: true) is { } target ? Resolve(target.FullName) : here.FullName;
    }
}
