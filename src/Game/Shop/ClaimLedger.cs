using System.Security.Cryptography;

namespace Lanting;

/// <summary>Something that the server gives out once, and what the game pays for it.</summary>
/// <param name="Item">Which letter, code, level or tier.</param>
/// <param name="Reward">None when only the answer tells it.</param>
public sealed record Claim(ClaimKind Kind, string Item, Reward? Reward = null, string GoodsId = "")
{
    public static Claim Letter(EmailEntity letter) => new(ClaimKind.Letter, Profile.Text(letter.mailid), letter.Reward, letter.GoodsId);
    public static Claim Code(string code) => new(ClaimKind.Code, code);

    /// <summary>The prizes for a level, for all top-ups together, and for one rebate product.</summary>
    public static Claim Level(int level, Reward reward) => new(ClaimKind.Level, Profile.Text(level), reward);
    public static Claim TopUps(int yuan, Reward reward) => new(ClaimKind.TopUps, Profile.Text(yuan), reward);
    public static Claim Rebate(string goodsId, Reward reward) => new(ClaimKind.Rebate, goodsId, reward);
}

public enum ClaimKind { Letter, Code, Level, TopUps, Rebate }

/// <summary>What has become of a claim: the player has it, the server refused it (<see cref="MyGameServer.errorMsg"/>), or it will follow by itself.</summary>
public enum ClaimOutcome { Refused, Given, Later }

/// <summary>
/// What the save knows of claims under way. Each is noted under a number before the server is asked, and the server answers the
/// same number the same way again: an answer that is lost, or comes while a friend's town is open, is asked for once more until
/// the player has it, and paid once.
/// </summary>
public static class ClaimLedger
{
    const string NotesKey = "Claims", NumberKey = "Number", KindKey = "Kind", ItemKey = "Item", RewardKey = "Reward", GoodsKey = "Goods";

    const float SecondsToNextTry = 10;

    /// <summary>Numbers of which the answer may still come.</summary>
    static readonly HashSet<string> UnderWay = [];

    static ClaimLedger() => Statics.OnReset(UnderWay.Clear);

    static List<StorageDictionary> Notes
    {
        get => StorageController.PurchaseRoot.GetModels(NotesKey, note => note);
        set
        {
            StorageController.PurchaseRoot.Set(NotesKey, value, note => note);
            StorageController.Save();
        }
    }

    /// <summary>Claims something and hands it over in the window for rewards. Only for the own town.</summary>
    public static void Take(Claim claim, Action<ClaimOutcome> answered)
    {
        StorageDictionary? note = Notes.Find(known => known.Get(KindKey, "") == claim.Kind.ToString() && known.Get(ItemKey, "") == claim.Item);
        if (note == null)
        {
            note = new StorageDictionary();
            note.Set(NumberKey, RandomNumberGenerator.GetHexString(16, lowercase: true));
            note.Set(KindKey, claim.Kind.ToString());
            note.Set(ItemKey, claim.Item);
            note.Set(GoodsKey, claim.GoodsId);
            if (claim.Reward != null) note.Set(RewardKey, claim.Reward);
            Notes = [.. Notes, note];
            StorageController.Finish();
        }
        Ask(note, answered);
    }

    /// <summary>Fetches what earlier claims still owe the player.</summary>
    public static void Resume()
    {
        if (Const.isVisting || !Const.isEnterGame) return;
        foreach (StorageDictionary note in Notes)
            if (!UnderWay.Contains(note.Get(NumberKey, ""))) Ask(note, _ => { });
    }

    static void Ask(StorageDictionary note, Action<ClaimOutcome> answered)
    {
        (string number, string item, int player) = (note.Get(NumberKey, ""), note.Get(ItemKey, ""), UserInfo.userID);
        UnderWay.Add(number);
        Patience patience = new(() =>
        {
            UnderWay.Remove(number);
            answered(ClaimOutcome.Later);
            ServerLink.Instance.AfterReal(SecondsToNextTry, Resume);
        });
        Send(Enum.Parse<ClaimKind>(note.Get(KindKey, "")), item, number, outcome =>
        {
            UnderWay.Remove(number);
            bool isHome = !Const.isVisting && UserInfo.userID == player;
            ClaimOutcome result = isHome && Const.model?.Game is { } game ? Settle(game, note, number, isGiven: outcome == 1) : ClaimOutcome.Later;
            if (patience.End()) answered(result);
        });
    }

    static void Send(ClaimKind kind, string item, string number, Action<int> answered)
    {
        switch (kind)
        {
            case ClaimKind.Letter: MyGameServer.SetMailReward(int.Parse(item), answered, number); break;
            case ClaimKind.Code: MyGameServer.DuiHuan(item, answered, number); break;
            case ClaimKind.Level: MyGameServer.ChongjiGet(int.Parse(item), answered, number); break;
            case ClaimKind.TopUps: MyGameServer.LeiChongGet(int.Parse(item), answered, number); break;
            case ClaimKind.Rebate: MyGameServer.ChongZhigSet(item, answered, number); break;
        }
    }

    static ClaimOutcome Settle(Game game, StorageDictionary note, string number, bool isGiven)
    {
        List<StorageDictionary> notes = Notes;
        int index = notes.FindIndex(known => known.Get(NumberKey, "") == number);
        if (index < 0) return ClaimOutcome.Given; // two answers to one number
        (Reward? reward, string goods) = (note.GetModel(RewardKey, node => new Reward(node, game.Properties), null), note.Get(GoodsKey, ""));
        if (isGiven && reward == null) (reward, goods) = MyGameServer.duihuanjiangli!.Value;
        if (isGiven && goods != "" && !ThirdManager.CanCredit(goods)) return ClaimOutcome.Later;
        notes.RemoveAt(index);
        Notes = notes;
        if (!isGiven) return ClaimOutcome.Refused;
        if (goods != "") ThirdManager.GetGoods(goods);
        game.PendingRewards.Present(reward!);
        return ClaimOutcome.Given;
    }
}
