namespace Lanting;

/// <summary>The game ends in the middle of a frame: what was on the screen a moment before is there at the next start.</summary>
public sealed class KillTests : IDisposable
{
    readonly TemporaryFolder _folder = new();

    public void Dispose() => _folder.Dispose();

    [Fact]
    public void What_was_paid_for_stands_and_nothing_is_paid_twice()
    {
        List<string> seen = [];
        using (TestGame game = new(Path.Combine(_folder.Path, "played")))
        {
            game.EnterTown();
            game.Game.GameState.EarnCurrencies(new Currencies([Currency.CashCurrency(90_000), Currency.GoldCurrency(900)]), CurrenciesEarnedReason.Quest, null);
            BusyHands hands = new(game.Game, new Random(3), frames => game.Host.Step(frames));
            for (int kill = 0; kill < 6; kill++)
            {
                for (int deed = 0; deed < 8; deed++) hands.Act();
                StorageController.Finish();
                seen.Add(BusyHands.See(game.Game));
                LastingTown.Copy(Path.Combine(_folder.Path, "played"), Path.Combine(_folder.Path, kill.ToString()));
            }
            Assert.Empty(game.Errors);
        }
        for (int kill = 0; kill < seen.Count; kill++)
        {
            using TestGame game = new(Path.Combine(_folder.Path, kill.ToString()));
            game.EnterTown();
            Assert.Equal(seen[kill].Replace("…", ""), BusyHands.See(game.Game).Replace("…", ""));
            Assert.True(seen[kill].Count(letter => letter == '…') >= BusyHands.See(game.Game).Count(letter => letter == '…'), "A house has become a building site again.");
        }
    }

    [Fact]
    public void Whichever_file_is_spoilt_the_same_town_opens()
    {
        string played = Path.Combine(_folder.Path, "played"), spoilt = Path.Combine(_folder.Path, "spoilt");
        string seen;
        int player;
        using (TestGame game = new(played))
        {
            game.EnterTown();
            BusyHands hands = new(game.Game, new Random(3), frames => game.Host.Step(frames));
            for (int deed = 0; deed < 30; deed++) hands.Act();
            (seen, player) = (BusyHands.See(game.Game).Replace("…", ""), UserInfo.userID);
        }
        List<string> troubles = [];
        foreach (string file in Directory.GetFiles(played, "*", SearchOption.AllDirectories).Select(file => Path.GetRelativePath(played, file)))
        {
            if (file.StartsWith("pictures") || file.StartsWith("sounds")) continue;
            LastingTown.Copy(played, spoilt);
            byte[] content = File.ReadAllBytes(Path.Combine(spoilt, file));
            for (int i = content.Length / 3; i < content.Length; i += 7) content[i] ^= 0x55;
            File.WriteAllBytes(Path.Combine(spoilt, file), content);
            using (TestGame game = new(spoilt))
            {
                game.EnterTown();
                string found = BusyHands.See(game.Game).Replace("…", "");
                if (found != seen || UserInfo.userID != player) troubles.Add($"{file}: player {UserInfo.userID}, {found}");
            }
            Directory.Delete(spoilt, true);
        }
        Assert.True(troubles.Count == 0, $"player {player}, {seen}\n" + string.Join('\n', troubles));
    }
}
