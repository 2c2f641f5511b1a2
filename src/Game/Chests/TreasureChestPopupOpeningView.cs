namespace Lanting;

/// <summary>The first page of a chest's popup: the chest, what has just come out of it, and the way on.</summary>
public sealed class TreasureChestPopupOpeningView
{
    readonly SceneObject _root, _items, _continueButton, _tapToOpen;
    readonly Tweener _tapToOpenTweener;
    TreasureChestSingleRewardItem? _item;

    public TreasureChestPopupOpeningView(SceneObject view)
    {
        _root = Ui.Box(view, "Opening", Place.Fill());
        Chest = Ui.Box(_root, "Chest", Place.Bottom(900, 560, 0)).With(box => new TreasureChestView(box));
        _items = Ui.Box(_root, "Items", Place.Center(0, 0, 0, 84));
        LocalizedText words = GameText.Create(_root, "TapToOpen", Place.Top(700, 40, 186), "chest.tap", 28, Palette.Gilded);
        words.TextField.Typeface = Typeface.Title;
        words.Owner.Add(new Outline { Color = Palette.Edge, Width = 2.4f });
        _tapToOpen = words.Owner;
        _tapToOpenTweener = _tapToOpen.Add(new Tweener(new TransformScaleTweenerTrack(_tapToOpen.Transform)
            { From = Vector3.One, To = new Vector3(1.14f, 1.14f, 1), Duration = 0.9f, Curve = Curves.Swell }) { Loop = true });
        Button button = WayOn = Ui.IconButton(_root, "Continue", Place.BottomRight(220, 66, 60, 60), "ui/button gold", OnContinueClicked);
        GameText.Caption(button, "chest.continue", 26);
        _continueButton = button.Owner;

        Chest.TreasureChestTappedEvent += OnTapped;
        Chest.TreasureChestOpenedEvent += () => _tapToOpen.Active = false;
        Chest.TreasureChestRewardFlyStartEvent += ShowItem;
        Chest.TreasureChestClosedEvent += landmark => _continueButton.Active = !landmark;
    }

    public TreasureChestView Chest { get; }
    public Button WayOn { get; }

    /// <summary>The chest waits for its first tap.</summary>
    public void Begin()
    {
        (_continueButton.Active, _tapToOpen.Active) = (false, true);
        RestartTapToOpen();
    }

    public void SetActive(bool active) => _root.Active = active;

    public void Deinitialize()
    {
        if (_item.Exists()) _item.Owner.Destroy();
        _item = null;
        Chest.Deinitialize();
    }

    public void VanishSingleItem()
    {
        if (_item.Exists()) _item.Vanish();
        _item = null;
    }

    void OnTapped(bool afterCooldown, bool finalTap)
    {
        if (afterCooldown && !finalTap) VanishSingleItem();
        RestartTapToOpen();
        if (afterCooldown && finalTap) OnContinueClicked();
    }

    void RestartTapToOpen()
    {
        _tapToOpenTweener.StopIfPlaying();
        if (_tapToOpen.Active) _tapToOpenTweener.Play();
    }

    void ShowItem(RewardItemData item)
    {
        VanishSingleItem();
        _continueButton.Active = true;
        _item = TreasureChestSingleRewardItem.Template.Create<TreasureChestSingleRewardItem>(_items);
        _item.Initialize(item);
    }

    void OnContinueClicked()
    {
        VanishSingleItem();
        _continueButton.Active = false;
        Chest.GoToEnd();
    }
}
