using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;

namespace Lanting.Engine;

/// <summary>Makes pictures of games that run without a window. What is painted for one of them serves the next ones.</summary>
public sealed class Darkroom : IDisposable
{
    const int MostDraws = 20;

    readonly Window _window;
    readonly Painter _painter;
    readonly string _madeFolder;

    /// <param name="madeFolder">Keeps painted pictures for later processes.</param>
    public Darkroom(string madeFolder, int width = 1280, int height = 720)
    {
        _madeFolder = madeFolder;
        NativeHeap.KeepLargeBlocksApart();
        _window = new Window(width, height);
        _window.RunOneFrame();
        _painter = new Painter(Device);
    }

    GraphicsDevice Device => _window.GraphicsDevice;

    public void Dispose()
    {
        Pictures.OutliveGames = false;
        Statics.Reset();
        _window.Dispose();
    }

    internal void Open()
    {
        Pictures.OutliveGames = true;
        Pictures.Open(Device);
        PictureStore.Open(Path.Combine(_madeFolder, "pictures"));
        Screen.Resize(Device.PresentationParameters.BackBufferWidth, Device.PresentationParameters.BackBufferHeight);
    }

    /// Time stands still meanwhile, so it doesn't matter how long a painter takes.
    internal void FinishPictures()
    {
        while (Pictures.AreLoading)
        {
            Pictures.Pace = PicturePace.Hasty;
            MainThread.Drain();
            Uploads.Run(Device);
            Thread.Yield();
        }
    }

    /// Only drawing tells what is missing, and what arrives may show something else that is.
    internal void Draw()
    {
        for (int i = 0; i < MostDraws; i++)
        {
            _painter.DrawFrame();
            Pictures.LoadMissed();
            if (!Pictures.AreLoading) break;
            FinishPictures();
        }
        Screen.WriteCaptures(Device);
    }

    /// Never shown: it only lends its graphics device.
    sealed class Window : Game
    {
        public Window(int width, int height) => _ = new GraphicsDeviceManager(this)
        {
            PreferredBackBufferWidth = width, PreferredBackBufferHeight = height, GraphicsProfile = GraphicsProfile.HiDef, SynchronizeWithVerticalRetrace = false
        };
    }
}
