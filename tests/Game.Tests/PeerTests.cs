namespace Lanting;

/// <summary>The game on a server that somebody else wrote from the protocol alone.</summary>
public sealed class PeerTests : IDisposable
{
    readonly TemporaryFolder _folder = new();
    readonly PeerServer _peer = new();

    public void Dispose()
    {
        _peer.Dispose();
        _folder.Dispose();
    }

    [Fact]
    public void It_lets_one_in_and_back_in()
    {
        for (int visit = 0; visit < 2; visit++)
        {
            using TestGame game = _peer.Open(_folder.Path).EnterTown();
            game.Host.RunFor(3);
            Assert.False(MyGameServer.HasAdditions);
            Assert.Equal((1500, visit > 0), (InTown.Balance(game, "Cash"), StorageController.GameRoot.Get("been here", false)));
            StorageController.GameRoot.Set("been here", true);
            StorageController.Save();
            game.Host.RunFor(3);
            Assert.Empty(game.Errors);
            Assert.NotNull(_peer.Me.Town);
        }
    }
}
