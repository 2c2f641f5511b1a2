/*
 * Lists the player's letters on two tabs and joins the rows, the open letter and the server's
 * answers. Load shows the rows already there, asks the server and merges the answer into them. The
 * rows are the popup's only list of letters: RowsOf reads them back from the scene whenever they
 * are counted, claimed or deleted. Whatever changes a letter ends in ShowState, which drops
 * letters that are gone and sets badges, empty notes and buttons anew.
 */
namespace Lanting;

/// <summary>
/// The player's letters: those with presents on one page, words and deliveries on the other. Each look adds what has come; what
/// lies there already stays as it was shown first.
/// </summary>
public sealed class EmailPopup : FeaturePopup
{
    public static readonly Template Template = Ui.View("EmailPopup", Place.Fill(), box => new EmailPopup(box));

    /// <summary>
    /// Positions in Tabs and so in every array built from it: _unread, _lists, _parents and
    /// _noEmail share this order.
    /// </summary>
    const int System = 0, Messages = 1;
    const float Width = 1146, Height = 612, Side = 40, ListWidth = 500, Foot = 112;

    static readonly string[] Tabs = ["mail.tab.presents", "mail.tab.words"];

    readonly TabView _tabs;
    readonly LocalizedText[] _unread;
    readonly SceneObject[] _lists, _parents, _noEmail;
    readonly EmailOpenBuilding _openMail;
    readonly Button _receiveAll, _deleteAll;

    EmailPopup(SceneObject box) : base(box, Place.Center(Width, Height, 0, -38))
    {
        new PopupFrame(View, OnCloseClicked).Title = Localization.Key("mail.title");
        _tabs = Pieces.Tabs(View, "Tabs", Place.TopStrip(48, 42, Side, Side), 190, [.. Tabs.Select(Localization.Key)]);
        (_tabs[System].Icon, _tabs[Messages].Icon) = ("icon/gift", "icon/mail");
        _unread = [.. Tabs.Select((_, i) => Pieces.Badge(_tabs[i].Owner, "Unread", Place.TopRight(30, 25, -4, -6)))];
        ScrollView[] lists = [.. Tabs.Select((_, i) => Ui.List(View, "Letters" + i, Place.LeftStrip(ListWidth, Side, 104, Foot), 6).WithEnds())];
        _lists = [.. lists.Select(list => list.Owner)];
        _parents = [.. lists.Select(list => list.Content.Owner)];
        _noEmail = [.. Tabs.Select((_, i) => Pieces.Nothing(View, "None" + i, Place.LeftStrip(ListWidth - 60, Side + 30, 104, Foot), "mail.none"))];
        _receiveAll = Panel.Button(View, "ReceiveAll", Place.BottomLeft(238, 54, Side, 48), "mail.take_all", Receive_email, "ui/button gold", 19);
        _deleteAll = Panel.Button(View, "DeleteAll", Place.BottomLeft(238, 54, Side + 248, 48), "mail.clean", Delete, "ui/button paper", 18);
        _openMail = new EmailOpenBuilding(Ui.Box(View, "Letter", Place.Fill(Side + ListWidth + 14, 104, Side, 48)), DeleteMail, OnLetterSettled);
        // Hooked up last, because Load needs _openMail and the lists.
        _tabs.TabIndexChangedEvent += (_, tab) => Load(tab);
    }

    public override string AnalyticsScreenName => "emilpop";

    static JiangLiTanChuang Rewards => JiangLiTanChuang.Instance;

    public override void Open(PopupRequest request)
    {
        base.Open(request);
        Rewards.LetterSettledEvent += OnLetterSettled;
        // With a tab already active its letters are loaded directly; otherwise choosing System
        // leads to Load through TabIndexChangedEvent.
        if (_tabs.ActiveTabIndex is { } tab) Load(tab);
        else _tabs.SetActiveTab(System);
    }

    /// <summary>A bundle of letters is read one after the other.</summary>
    protected override void OnUpdate()
    {
        base.OnUpdate();
        int step = !IsInFocus ? 0 : Input.WasPressed(Keys.Down) ? 1 : Input.WasPressed(Keys.Up) ? -1 : 0;
        if (step == 0) return;
        int tab = _tabs.ActiveTabIndex!.Value;
        List<EmailBuilding> rows = RowsOf(_parents[tab]);
        // With no letter open FindIndex gives -1: Down then leads to row 0, while Up gives -2 and
        // is dropped below.
        int before = rows.FindIndex(row => row == _openMail.Row), next = before + step;
        if (next < 0 || next >= rows.Count) return;
        Show(rows[next]);
        // The position runs from 1 at the first row to 0 at the last: of 5 rows, the second gives
        // 1 - 1/4 = 0.75. Max keeps a single row from dividing by zero.
        _lists[tab].Need<ScrollView>().NormalizedPosition = new Vector2(0, 1 - next / Math.Max(1f, rows.Count - 1));
    }

    protected override void Closed()
    {
        // Pairs with the subscription in Open; without it each further opening would add another
        // handler.
        Rewards.LetterSettledEvent -= OnLetterSettled;
        _openMail.Close();
        base.Closed();
    }

    void Load(int tab)
    {
        for (int i = 0; i < Tabs.Length; i++) _lists[i].Active = i == tab;
        // The open letter stays only if its row belongs to the tab now shown.
        if (_openMail.Row is { } open && open.Owner.Parent != _parents[tab]) _openMail.Close();
        ShowState();
        MyGameServer.GetAllEmails(outcome =>
        {
            if (!this.Exists()) return;
            ClaimLedger.Resume(); // a letter that the server calls collected may still owe its present
            // After any other outcome the rows stay as they were.
            if (outcome == 1)
            {
                Merge(_parents[System], MyGameServer.emailList_xt);
                Merge(_parents[Messages], MyGameServer.emailList_xx);
            }
            ShowState();
        });
    }

    /// <summary>The newest letters come first.</summary>
    void Merge(SceneObject parent, List<EmailEntity> letters)
    {
        // Taken before anything is added, so letters are compared with the rows of earlier looks.
        // A known letter keeps its EmailEntity and its row, and with them its place as the open
        // letter; only its flags are updated.
        List<EmailBuilding> rows = RowsOf(parent);
        for (int i = 0, added = 0; i < letters.Count; i++)
        {
            EmailEntity letter = letters[i];
            if (rows.Find(row => row.EmailEntity.mailid == letter.mailid) is { } known)
            {
                // A present whose answer was lost has come in the meantime.
                known.EmailEntity.isLingQu |= letter.isLingQu;
                // Joined with |=, so a flag can turn true but an answer that lags behind can't
                // make a read letter unread again.
                known.EmailEntity.isYiDu |= letter.isYiDu;
                known.ShowState();
                continue;
            }
            SceneObject box = Ui.Box(parent, "Row", Place.TopStrip(EmailBuilding.Height));
            box.Add(new EmailBuilding(box, letter, Show));
            // With rows A, B and the answer X, Y, A, B, X goes to place 0 and Y to 1, ahead of A.
            // A list that began empty just takes the order of the answer.
            if (rows.Count > 0) box.SiblingIndex = added++;
        }
    }

    static List<EmailBuilding> RowsOf(SceneObject parent)
    {
        List<EmailBuilding> rows = [];
        for (int i = 0; i < parent.ChildCount; i++)
            if (parent.Child(i).Get<EmailBuilding>() is { } row && row.Exists()) rows.Add(row);
        // Rows that no longer exist were left out, so a count straight after Remove is right.
        return rows;
    }

    void ShowState()
    {
        // Goes first so that the counts below leave these letters out. RowsOf returns a list of
        // its own, which is why rows can be removed inside the loop.
        foreach (EmailBuilding gone in _parents.SelectMany(RowsOf).Where(row => row.EmailEntity.IsGone)) Remove(gone);
        int tab = _tabs.ActiveTabIndex!.Value;
        List<EmailBuilding> rows = RowsOf(_parents[tab]);
        for (int i = 0; i < Tabs.Length; i++)
        {
            _noEmail[i].Active = i == tab && rows.Count == 0;
            int unread = RowsOf(_parents[i]).Count(row => !row.EmailEntity.isYiDu);
            _unread[i].Owner.Parent!.Active = unread > 0;
            _unread[i].LocalizedString = Localization.Integer(unread);
        }
        _receiveAll.Owner.Active = tab == System && rows.Count > 0;
        _receiveAll.Interactable = rows.Exists(row => !row.EmailEntity.isLingQu);
        _deleteAll.Owner.Active = rows.Count > 0;
        _deleteAll.Interactable = rows.Exists(IsDone);
        _openMail.ShowState();
    }

    /// <summary>The letter can be thrown away: nothing is lost with it.</summary>
    static bool IsDone(EmailBuilding row) => row.EmailEntity is { isLingQu: true, isYiDu: true };

    void Show(EmailBuilding row)
    {
        AudioManager.Play(Clip.ButtonClick);
        _openMail.Show(row);
        EmailEntity letter = row.EmailEntity;
        // The letter counts as read only once the server has agreed. After a failure it stays
        // unread, and opening it again asks again.
        if (!letter.isYiDu) MyGameServer.SetMailRead(letter.mailid, outcome =>
        {
            if (outcome != 1) return;
            letter.isYiDu = true;
            if (!row.Exists()) return;
            row.ShowState();
            ShowState();
        });
    }

    /// <summary>
    /// The filter runs only when YiJianLingQu goes through the sequence, so it sees isLingQu as it
    /// is at that moment.
    /// </summary>
    void Receive_email() => Rewards.YiJianLingQu(RowsOf(_parents[System]).Select(row => row.EmailEntity).Where(letter => !letter.isLingQu));

    /// <summary>
    /// Reached from the reward popup's event, from the open letter and after a failed deletion. The
    /// letter may have no row here, hence the null check; if it is gone, ShowState removes its row.
    /// </summary>
    void OnLetterSettled(EmailEntity letter)
    {
        if (!this.Exists()) return;
        _parents.SelectMany(RowsOf).FirstOrDefault(row => row.EmailEntity == letter)?.ShowState();
        ShowState();
    }

    void Delete()
    {
        foreach (EmailBuilding row in RowsOf(_parents[_tabs.ActiveTabIndex!.Value]).Where(IsDone)) DeleteMail(row);
    }

    /// <summary>
    /// Each deletion answers for itself. After a failure Settle asks SetMailRead about the letter:
    /// with 1 the row stays, otherwise IsGone is set and OnLetterSettled has it removed. The
    /// closing ShowState also unlocks the delete button of the open letter.
    /// </summary>
    void DeleteMail(EmailBuilding row) => MyGameServer.DeletEmail(row.EmailEntity.mailid, outcome =>
    {
        if (!this.Exists()) return;
        if (outcome != 1)
        {
            Const.ShowDescPanel("", MyGameServer.errorMsg, null);
            row.EmailEntity.Settle(ClaimOutcome.Refused, () => OnLetterSettled(row.EmailEntity));
        }
        else if (row.Exists()) Remove(row);
        ShowState();
    });

    void Remove(EmailBuilding row)
    {
        // Closed before the row is destroyed, so that the sheet doesn't go on showing a letter
        // that has left the list.
        if (_openMail.Row == row) _openMail.Close();
        row.Owner.Destroy();
    }
}

public sealed class EmailPopupRequest() : PopupRequest(typeof(EmailPopup));
