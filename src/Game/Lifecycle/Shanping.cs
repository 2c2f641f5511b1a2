namespace Lanting;

/// <summary>The launch: makes the scenes known and opens the first one.</summary>
public static class Shanping
{
    public static void StartGame()
    {
        Desktop.MayClose = StorageController.MayLeave;
        Properties.Prepare();
        InterfacePictures.Register();
        TownPictures.Register();
        foreach (string group in (string[])[.. ScenePictures.Title, InterfacePictures.Group]) Pictures.Load(group); // in the order in which they are seen
        Scenes.Register("First", FirstBootstrapper.Build);
        Scenes.Register("SplashMirvane", SplashMirvane.Build);
        Scenes.Register("Loading", QELTLoader.Build);
        Scenes.Register("Welcome", WelcomeBootstrapper.Build);
        Scenes.Register("Game", GameBootstrapper.Build);
        Scenes.Register("FriendGame", OtherGameBootstrapper.Build);
        Scenes.Load("First");
    }
}
