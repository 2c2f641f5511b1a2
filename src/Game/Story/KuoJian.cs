namespace Lanting;

/// <summary>
/// When the tale asks for land, the advisor leads to a piece that is for sale, gives exactly its price in ink jade and points at
/// what to tap. However this ends, the price, the view and the random events are the player's.
/// </summary>
public sealed class KuoJian(TutorialManagerView guides) : Component
{
    public const int Quest = 10;

    const int OnSite = 3;
    const float WaySeconds = 0.6f;

    readonly TutorialDialog _dialog = guides.TutorialDialog;
    readonly TutorialPointer _pointer = guides.TutorialPointer;
    PendingRewards? _pendingRewards;
    StoryQuests? _story;
    IsometricIsland? _island;
    Reward? _price;

    public void Initialize(Game game)
    {
        (_pendingRewards, _story) = (game.PendingRewards, game.StoryQuests);
        _story.Reached += OnReached;
    }

    protected override void OnUpdate()
    {
        if (_island != null && IsometricIsland.Current != _island) Leave();
    }

    protected override void OnDestroy()
    {
        if (_story != null) _story.Reached -= OnReached;
        End();
    }

    void OnReached(int number, int? episode)
    {
        if (number != Quest || _island != null || IsometricIsland.Current is not { } island) return;
        (_island, guides.WayOut) = (island, Leave);
        // The tale reaches this task once: whoever leaves while she is still speaking has what she was about to give.
        if (island.Expansions.BestBlock is { } block) _pendingRewards!.Add(_price = new Reward(Currency.GoldCurrency(block.Price.GetValue(GameState.GoldCurrency))), earned: true);
        Run(Lead(island));
    }

    IEnumerator Lead(IsometricIsland island)
    {
        yield return null;
        yield return Wait.While(() => TalkView.Instance.IsTalking);
        Const.yindaofinish = false;
        yield return Say("tutorial.expansion_1", AdvisorPositionType.Left);
        yield return Say("tutorial.expansion_2", AdvisorPositionType.Left);
        yield return Say("tutorial.show_you", AdvisorPositionType.Right);
        yield return Say("tutorial.expansion_3", AdvisorPositionType.Left);
        yield return Say("tutorial.expansion_4", AdvisorPositionType.Right);
        if (island.Expansions.BestBlock is not { BuySign: { } sign } block)
        {
            End();
            yield break;
        }

        island.CameraOperator.PushDisableInputRequest(this);
        island.CameraOperator.ScrollTo(sign.Owner, WaySeconds);
        yield return Wait.Seconds(WaySeconds);
        StoryLine.Show(OnSite);
        yield return Wait.While(() => TalkView.Instance.IsTalking);
        Pay();
        yield return PointAt(sign);
        while (PopupManagerView.Instance.TopPopup is BuyExpansionPopup popup)
        {
            _pointer.Show(this, popup.BuyWithGoldMaskTransform, 0, true);
            yield return null;
        }
        _pointer.Hide(this);

        yield return Say("tutorial.well_done", AdvisorPositionType.Right);
        yield return Say("tutorial.well_done1", AdvisorPositionType.Left);
        yield return Say("tutorial.well_done2", AdvisorPositionType.Left);
        yield return Say("tutorial.well_done3", AdvisorPositionType.Right);
        yield return Say("tutorial.well_done4", AdvisorPositionType.Left);
        End();
    }

    /// <summary>Until the land's window is open. Whatever else opens is dealt with first.</summary>
    IEnumerator PointAt(BuySign sign)
    {
        bool isPointing = false;
        while (sign.Exists() && PopupManagerView.Instance.TopPopup is not BuyExpansionPopup)
        {
            bool isFree = !Const.suijishijian && PopupManagerView.Instance.TopPopup == null;
            if (isFree && !isPointing) _pointer.ShowOnIsland(this, sign.Owner, sign.SpriteRenderer.Sprite, 0, true);
            else if (!isFree) _pointer.Hide(this);
            isPointing = isFree;
            yield return null;
        }
    }

    IEnumerator Say(string key, AdvisorPositionType side)
    {
        bool isRead = false;
        _dialog.Show(Localization.Key(key), side, true, true, () => isRead = true);
        yield return Wait.Until(() => isRead);
    }

    void Pay()
    {
        if (_price is not { } price) return;
        _price = null;
        _pendingRewards!.Claim(price, _ => new FlyingCurrenciesData(null, 1));
    }

    /// <summary>Ends the lesson in its middle; what it was to pay is paid.</summary>
    void Leave()
    {
        Pay();
        _dialog.Hide();
        End();
    }

    void End()
    {
        if (_island == null) return;
        guides.WayOut = null;
        StopRoutines();
        _pointer.Hide(this);
        if (_island.Exists()) _island.CameraOperator.PopDisableInputRequest(this);
        _island = null;
        Const.yindaofinish = true;
    }
}
