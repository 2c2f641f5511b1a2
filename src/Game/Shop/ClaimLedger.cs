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
/// the player has it, and paid once. A server that knows no numbers refuses what it has given; then its lists tell whether it has.
/// </summary>
public static class ClaimLedger
{
    const string NotesKey = "Claims", NumberKey = "Number", KindKey = "Kind", ItemKey = "Item", RewardKey = "Reward", GoodsKey = "Goods";

    const float SecondsToNextTry = 10;

    /// <summary>Numbers of which the answer may still come.</summary>
    static readonly HashSet<string> UnderWay = [];

    /// <summary>
    /// What a server that knows no numbers has given in this run. A list from before may still offer it, and asked for again on a bad line
    /// it would look as if only the answer had got lost.
    /// </summary>
    static readonly HashSet<(string Server, int Player, ClaimKind Kind, string Item)> Given = [];

    static ClaimLedger() => Statics.OnReset(() =>
    {
        UnderWay.Clear();
        Given.Clear();
    });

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
        if (Given.Contains((MyGameServer.serverUrl, UserInfo.userID, claim.Kind, claim.Item)))
        {
            answered(ClaimOutcome.Given);
            return;
        }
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
            Ask(note, isRepeated: false, answered);
        }
        else Ask(note, isRepeated: true, answered);
    }

    /// <summary>Fetches what earlier claims still owe the player.</summary>
    public static void Resume()
    {
        if (Const.isVisting || !Const.isEnterGame) return;
        foreach (StorageDictionary note in Notes)
            if (!UnderWay.Contains(note.Get(NumberKey, ""))) Ask(note, isRepeated: true, _ => { });
    }

    /// <param name="isRepeated">The note was there before: nobody knows what became of an earlier question.</param>
    static void Ask(StorageDictionary note, bool isRepeated, Action<ClaimOutcome> answered)
    {
        (string number, string item, int player) = (note.Get(NumberKey, ""), note.Get(ItemKey, ""), UserInfo.userID);
        ClaimKind kind = Enum.Parse<ClaimKind>(note.Get(KindKey, ""));
        UnderWay.Add(number);
        Patience patience = new(() =>
        {
            answered(ClaimOutcome.Later);
            ServerLink.Instance.AfterReal(SecondsToNextTry, () =>
            {
                UnderWay.Remove(number);
                Resume();
            });
        });
        MyGameServer.WhenNewest(() => Send(kind, item, number, outcome =>
        {
            if (outcome == 1 || !isRepeated || MyGameServer.HasAdditions) End(isGiven: outcome == 1);
            else if (kind == ClaimKind.Code) TellLostCode();
            else LookUp(kind, item, End);
        }), tooLate: () => End(isGiven: null));

        void End(bool? isGiven)
        {
            UnderWay.Remove(number);
            ClaimOutcome result = isGiven is { } given && Whereabouts.IsHome(player) && Const.model?.Game is { } game ? Settle(game, note, number, given) : ClaimOutcome.Later;
            bool isForGood = kind is not (ClaimKind.Code or ClaimKind.Rebate); // those may be had again
            if (result == ClaimOutcome.Given && isForGood && !MyGameServer.HasAdditions) Given.Add((MyGameServer.serverUrl, player, kind, item));
            if (result == ClaimOutcome.Given && kind == ClaimKind.Rebate) Const.model!.Game!.PrizeEvents.NoteTaken(item);
            if (patience.End()) answered(result);
        }

        // Only the answer that got lost told what the code brings. Its note stays until the player has read which code it was.
        void TellLostCode()
        {
            string reason = MyGameServer.errorMsg;
            if (patience.End()) answered(ClaimOutcome.Refused);
            Const.ShowDescPanel("", Localization.Format(Localization.Key("claim.lost_code"), Localization.Literal(item), Localization.Literal(reason)).Translate(), () => End(isGiven: false));
        }
    }

    /// <summary>Whether a server has given what it refuses now. It may have other reasons, and then it can still be had.</summary>
    /// <param name="known">None when the server doesn't tell: it is asked again later.</param>
    static void LookUp(ClaimKind kind, string item, Action<bool?> known)
    {
        switch (kind)
        {
            // One that isn't there any more can't be collected a second time.
            case ClaimKind.Letter: MyGameServer.GetAllEmails(Tell(() => !MyGameServer.emailList_xt.Concat(MyGameServer.emailList_xx).Any(letter => Profile.Text(letter.mailid) == item && !letter.isLingQu))); break;
            case ClaimKind.Level: MyGameServer.ChongjiContent(Tell(() => MyGameServer.chongjiList.Contains(int.Parse(item)))); break;
            case ClaimKind.TopUps: MyGameServer.LeiChongContent(Tell(() => MyGameServer.leijichongzhiList.Contains(int.Parse(item)))); break;
            case ClaimKind.Rebate: MyGameServer.ChongZhigGet(Tell(() => !MyGameServer.chongzhiList.Contains((item, 1)))); break;
        }

        Action<int> Tell(Func<bool> isGiven) => outcome => known(outcome == 1 ? isGiven() : null);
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
