namespace Lanting;

public sealed class HandsTests
{
    [Fact]
    public void Hands_rest_from_the_last_click_and_never_while_they_carry_a_building()
    {
        InTown.Play(game =>
        {
            game.Host.RunFor(20);
            Assert.True(Hands.Rest > 15);

            game.Host.Click(new Vector2(2, 2));
            game.Host.RunFor(3);
            Assert.InRange(Hands.Rest, 2, 4);

            game.Host.Hold(Keys.Right);
            game.Host.RunFor(5);
            Assert.InRange(Hands.Rest, 0, 0.1);
            game.Host.Hold();

            // Whoever reads a window hasn't come back to his town.
            game.Game.PopupManager.RequestPopup(new GenericPopupRequest("test", false).SetGreenOkButton());
            game.Host.RunFor(20);
            game.Game.PopupManager.CloseAllOpenPopups(true);
            game.Host.RunFor(3);
            Assert.InRange(Hands.Rest, 2, 4);

            Builder builder = IsometricIsland.Current!.Builder;
            builder.BeginBuild(InTown.Kind(game, "residential"), false, true, true);
            game.Host.RunFor(20);
            Assert.True(Hands.AreFull);
            Assert.Equal(0, Hands.Rest);

            builder.CancelBuild();
            game.Host.RunFor(3);
            Assert.False(Hands.AreFull);
            Assert.InRange(Hands.Rest, 2, 4);
        });
    }
}
