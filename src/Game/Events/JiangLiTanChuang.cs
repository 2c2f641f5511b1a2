namespace Lanting;

/// <summary>
/// Hands out what arrives from outside the town: letters, gift codes, events. Callers fill slots and show them; a tap credits
/// everything, and its icons fly home. What comes meanwhile waits behind, letters are opened one after the other.
/// </summary>
public sealed class JiangLiTanChuang : Popup
{
    const int MostIcons = 6;
    const float Pause = 0.12f, WidestRow = 1180;

    readonly FestiveStage _stage;
    readonly SceneObject _row;
    readonly LocalizedText _words;
    readonly List<RewardCell> _cells = [];
    readonly Queue<EmailEntity> _letters = [];
    readonly Queue<(Reward Reward, ILocalizedString Words)> _waiting = [];
    readonly List<BuildingProperties> _buildings = [];
    RewardSlots _slots = new();
    Reward? _reward;
    EmailEntity? _letter;
    Model _model = null!;

    public static readonly Template Template = Ui.View("JiangLiTanChuang", Place.Fill(), box => new JiangLiTanChuang(box));

    JiangLiTanChuang(SceneObject box) : base(box, Place.Fill())
    {
        _stage = new FestiveStage(View, 72);
        _stage.Title.LocalizedString = Localization.Key("reward.title");
        _row = Ui.Box(View, "Row", Place.Center(WidestRow, 250, 0, -24));
        _row.Add(new Row { Spacing = 22, ChildAlign = Align.Center });
        GameText.Caption(Ui.IconButton(View, "Take", Place.Bottom(240, 66, 84), "ui/button gold", HandOut), "reward.take", 28);
        _words = GameText.Create(View, "Words", Place.BottomStrip(28, 46), 17, Palette.Paper);
        _words.TextField.Rich = false;
        _words.Owner.Add(new Outline { Color = Palette.Edge, Width = 1.6f });
    }

    public static JiangLiTanChuang Instance => PopupManagerView.Instance.GetPopup<JiangLiTanChuang>()!;

    /// <summary>A letter's present was taken on the server.</summary>
    public event Action<EmailEntity>? LetterReceivedEvent;

    public override string AnalyticsScreenName => "reward";

    PendingRewards Pending => _model.Game!.PendingRewards;

    public override void Initialize(Model model)
    {
        base.Initialize(model);
        _model = model;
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

    /// <summary>Takes the presents of all these letters, each shown by itself. A refusal ends it; the rest stays in the box.</summary>
    public void YiJianLingQu(IEnumerable<EmailEntity> letters)
    {
        _letters.Clear();
        foreach (EmailEntity letter in letters) _letters.Enqueue(letter);
        TakeNextLetter();
    }

    public override void Open(PopupRequest request)
    {
        base.Open(request);
        (_reward, _words.LocalizedString) = _waiting.Dequeue();
        foreach (RewardCell cell in RewardCell.Of(_reward, _row)) _cells.Add(cell);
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
        if (_reward is { } reward)
        {
            _reward = null;
            Pending.Claim(reward, money => new FlyingCurrenciesData(_cells.Find(cell => cell.Type == new Currency(money, 0).ToCurrencyType()), (int)Math.Min(reward.Currencies.GetValue(money), MostIcons)));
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

    /// <summary>The button. Then comes what waits behind, and then the next letter.</summary>
    void HandOut()
    {
        if (Request is not { } request) return;
        AudioManager.Play(Clip.ChestCollect);
        PopupManager.ClosePopup(request, true);
        if (_waiting.Count > 0) PopupManager.RequestPopup(new JiangLiTanChuangRequest());
        else TakeNextLetter();
    }

    protected override void OnDestroy()
    {
        if (_model?.Game is { } game) game.PendingRewards.PresentedEvent -= OnPresented;
        base.OnDestroy();
    }

    void OnPresented(Reward reward)
    {
        _waiting.Enqueue((reward, _letter is { } letter ? WordsOf(letter) : Localization.Key("reward.words")));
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

    /// <summary>Which letter it came with, and how many are still to be opened.</summary>
    ILocalizedString WordsOf(EmailEntity letter)
    {
        ILocalizedString title = Localization.Literal(letter.email_tittle);
        return _letters.Count == 0 ? title : Localization.Format(Localization.Key("reward.letters"), title, Localization.Integer(_letters.Count));
    }

    void TakeNextLetter()
    {
        if (!_letters.TryDequeue(out EmailEntity? letter)) return;
        _letter = letter;
        ClaimLedger.Take(Claim.Letter(letter), outcome =>
        {
            _letter = null;
            if (outcome != ClaimOutcome.Given)
            {
                _letters.Clear();
                return;
            }
            letter.isLingQu = letter.isYiDu = true;
            if (!this.Exists()) return;
            LetterReceivedEvent?.Invoke(letter);
            if (letter.Reward.IsEmpty) TakeNextLetter();
        });
    }
}
