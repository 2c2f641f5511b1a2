namespace Lanting;

/// <summary>
/// Hands out what arrives from outside the town: letters, gift codes, events. Callers fill slots and show them; a tap credits
/// everything, and its icons fly home. What comes meanwhile waits behind; many letters are opened in one go and shown as one sum.
/// </summary>
public sealed class JiangLiTanChuang : OwnPopup
{
    const int MostIcons = 6;
    const float Pause = 0.12f, WidestRow = 1180;

    readonly FestiveStage _stage;
    readonly SceneObject _row;
    readonly LocalizedText _words;
    readonly List<RewardCell> _cells = [];
    readonly Queue<EmailEntity> _letters = [];
    readonly Queue<(List<Reward> Rewards, ILocalizedString Words)> _waiting = [];
    readonly List<BuildingProperties> _buildings = [];
    RewardSlots _slots = new();
    List<Reward> _rewards = [];

    /// <summary>What the letters held that are being opened; none while nobody opens any.</summary>
    List<Reward>? _gathered;

    public static readonly Template Template = Ui.View("JiangLiTanChuang", Place.Fill(), box => new JiangLiTanChuang(box));

    JiangLiTanChuang(SceneObject box) : base(box, Place.Fill())
    {
        _stage = new FestiveStage(View, 72);
        _stage.Title.LocalizedString = Localization.Key("reward.title");
        _row = Ui.Box(View, "Row", Place.Center(WidestRow, 250, 0, -24));
        _row.Add(new Row { Spacing = 22, ChildAlign = Align.Center });
        WaysOn = [Ui.IconButton(View, "Take", Place.Bottom(240, 66, 84), "ui/button gold", HandOut)];
        GameText.Caption(WaysOn[0], "reward.take", 28);
        _words = GameText.Create(View, "Words", Place.BottomStrip(28, 46), 17, Palette.Paper);
        _words.TextField.Rich = false;
        _words.Owner.Add(new Outline { Color = Palette.Edge, Width = 1.6f });
    }

    public static JiangLiTanChuang Instance => PopupManagerView.Instance.GetPopup<JiangLiTanChuang>()!;

    /// <summary>A letter's present was taken on the server, or it has none for us any more.</summary>
    public event Action<EmailEntity>? LetterSettledEvent;

    public override string AnalyticsScreenName => "reward";

    PendingRewards Pending => Game.PendingRewards;

    public override void Initialize(Game game)
    {
        base.Initialize(game);
        Pending.PresentedEvent += OnPresented;
    }

    /// <summary>Puts something into a slot of the next reward; <see cref="RewardSlots"/> tells which is which.</summary>
    public void JiangliContent(int slot, int amount, int item = 0) => _slots.Fill(slot, amount, item);

    /// <summary>Adds buildings to the next reward.</summary>
    public void ChuanZhi(IEnumerable<BuildingProperties> buildings) => _buildings.AddRange(buildings);

    /// <summary>Shows what was filled in.</summary>
    public void Show()
    {
        Reward reward = _slots.ToReward();
        reward.Buildings.AddRange(_buildings);
        _slots = new RewardSlots();
        _buildings.Clear();
        Show(reward);
    }

    /// <summary>Shows a reward, or puts it behind what is being shown. From now on it is the player's.</summary>
    public void Show(Reward reward) => Pending.Present(reward);

    /// <summary>Takes the presents of all these letters and shows them together. When the server is out of reach, the rest stays in the box.</summary>
    public void YiJianLingQu(IEnumerable<EmailEntity> letters)
    {
        if (_gathered != null) return;
        _gathered = [];
        foreach (EmailEntity letter in letters) _letters.Enqueue(letter);
        TakeNextLetter();
    }

    public override void Open(PopupRequest request)
    {
        base.Open(request);
        (_rewards, _words.LocalizedString) = _waiting.Dequeue();
        foreach (RewardCell cell in RewardCell.Of(Reward.Sum(_rewards), _row)) _cells.Add(cell);
        float width = (_cells.Count - 1) * 22f;
        foreach (RewardCell cell in _cells) width += cell.Rect.Size.X;
        float scale = Math.Min(1, WidestRow / width);
        _row.Transform.LocalScale = new Vector3(scale, scale, 1);
        _stage.Play();
        AudioManager.Play(Clip.TreasureChestBurstOpen);
        Run(ShowCells());
    }

    /// <summary>However it closes, what was shown is the player's: everything is credited at once and flies off from where it stands.</summary>
    public override void Close(bool instant)
    {
        if (_rewards.Count > 0)
        {
            List<Reward> rewards = _rewards;
            _rewards = [];
            foreach (Reward reward in rewards)
                Pending.Claim(reward, money => new FlyingCurrenciesData(_cells.Find(cell => cell.Type == new Currency(money, 0).ToCurrencyType()), IconsOf(reward.Currencies.GetValue(money), rewards.Count)));
            foreach (RewardCell cell in _cells) cell.FlyHome();
        }
        base.Close(instant);
    }

    protected override void Closed()
    {
        base.Closed();
        foreach (RewardCell cell in _cells) cell.Owner.Destroy();
        _cells.Clear();
    }

    static int IconsOf(decimal amount, int rewards) => (int)Math.Clamp(amount, 1, Math.Max(1, MostIcons / rewards));

    /// <summary>The button. Then comes what waits behind.</summary>
    void HandOut()
    {
        if (Request is not { } request) return;
        AudioManager.Play(Clip.ChestCollect);
        PopupManager.ClosePopup(request, true);
        if (_waiting.Count > 0) PopupManager.RequestPopup(new JiangLiTanChuangRequest());
    }

    protected override void OnDestroy()
    {
        if (Game != null) Pending.PresentedEvent -= OnPresented;
        base.OnDestroy();
    }

    void OnPresented(Reward reward)
    {
        if (_gathered != null) _gathered.Add(reward);
        else Show([reward], Localization.Key("reward.words"));
    }

    void Show(List<Reward> rewards, ILocalizedString words)
    {
        _waiting.Enqueue((rewards, words));
        if (!IsOpen) PopupManager.RequestPopup(new JiangLiTanChuangRequest());
    }

    IEnumerator ShowCells()
    {
        yield return Wait.Seconds(0.2f);
        foreach (RewardCell cell in _cells.ToArray())
        {
            cell.AnimateIn();
            yield return Wait.Seconds(Pause);
        }
    }

    void TakeNextLetter()
    {
        if (!_letters.TryDequeue(out EmailEntity? letter))
        {
            ShowGathered();
            return;
        }
        ClaimLedger.Take(Claim.Letter(letter), outcome =>
        {
            if (outcome == ClaimOutcome.Later) _letters.Clear();
            else letter.Settle(outcome, () => LetterSettledEvent?.Invoke(letter));
            if (this.Exists()) TakeNextLetter();
        });
    }

    void ShowGathered()
    {
        List<Reward> gathered = _gathered!;
        _gathered = null;
        if (gathered.Count > 0) Show(gathered, Localization.Format(Localization.PluralKey("reward.letters", gathered.Count), Localization.Integer(gathered.Count)));
    }
}
