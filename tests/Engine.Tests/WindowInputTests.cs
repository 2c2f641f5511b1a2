using System.Runtime.InteropServices;
using System.Text;
using Keys = Microsoft.Xna.Framework.Input.Keys;

namespace Lanting.Engine.Tests;

/// <summary>The window's own events, put into SDL's queue as a quick player would cause them.</summary>
public class WindowInputTests
{
    /// Another name would keep the game from starting, and this machine tries only one of them.
    [Theory]
    [InlineData(Sdl.ForWindows), InlineData(Sdl.ForMac), InlineData(Sdl.ForLinux)]
    public void MonoGame_brings_the_library_under_this_name(string name) =>
        Assert.True(File.ReadAllBytes(typeof(Microsoft.Xna.Framework.Game).Assembly.Location).AsSpan().IndexOf(Encoding.Unicode.GetBytes(name)) > 0);

    [WindowFact]
    public void Taps_shorter_than_a_frame_and_rare_characters_arrive()
    {
        string typed = "";
        int clicks = 0, escapes = 0;
        Studio.Photograph("input", Build, after: 0.3f);
        Assert.Equal((1, 1, "\b𠮷"), (clicks, escapes, typed));

        IEnumerator Build(SceneObject root)
        {
            Input.Typed += letter => typed += letter;
            SceneObject canvas = Ui.Canvas(root, "Everywhere", CanvasOrder.Hud);
            Ui.IconButton(canvas, "Button", Place.Fill(), "none", () => clicks++);
            canvas.Add(new Player(() => escapes += Input.WasPressed(Keys.Escape) ? 1 : 0));
            yield break;
        }
    }

    /// <summary>Some systems delete no folder in which a file is open.</summary>
    [WindowFact]
    public void A_closed_window_leaves_no_file_open()
    {
        string folder = Directory.CreateTempSubdirectory("lanting-test").FullName;
        Studio.Photograph("closed", _ => Enumerable.Empty<object?>().GetEnumerator(), after: 0.1f, data: folder);
        using (new FileStream(Path.Combine(folder, "log.txt"), FileMode.Open, FileAccess.ReadWrite, FileShare.None)) { }
        Directory.Delete(folder, true);
    }

    sealed class Player(Action look) : Component
    {
        protected override void OnStart()
        {
            Push(0x401, (16, [1]));
            Push(0x402, (16, [1]));
            Push(0x300, (20, [27]));
            Push(0x301, (20, [27]));
            Push(0x300, (20, [8]));
            Push(0x303, (12, Encoding.UTF8.GetBytes("𠮷")));
        }

        protected override void OnUpdate() => look();
    }

    static unsafe void Push(uint type, (int At, byte[] Bytes) value)
    {
        byte* sdlEvent = stackalloc byte[64];
        *(uint*)sdlEvent = type;
        value.Bytes.CopyTo(new Span<byte>(sdlEvent + value.At, 32));
        nint library = NativeLibrary.Load("libSDL2-2.0.so.0", typeof(Microsoft.Xna.Framework.Game).Assembly, null);
        ((delegate* unmanaged[Cdecl]<byte*, int>)NativeLibrary.GetExport(library, "SDL_PushEvent"))(sdlEvent);
    }
}
