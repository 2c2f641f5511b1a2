namespace Lanting;

/// <summary>The keeper and his parrot praise their wares over the list. His counter, with the free keys under it, stands beside what is sold for money.</summary>
public sealed class ShopKeeper : Component
{
    public const float CounterWidth = 250;

    /// <summary>His greeting suits every ware, the other lines one each.</summary>
    const int Greeting = 1, OnPacks = 2, OnChests = 3;
    const float WordsWidth = 690, FirstWords = 1, NextWords = 30;

    readonly SceneObject _words;
    readonly LocalizedText _line;
    readonly Tweener _show, _breath, _chatter;
    bool _isServing;
    int _praise = Greeting, _said;

    public ShopKeeper(SceneObject box, Action freeKeys)
    {
        Counter = Ui.Image(box, "Counter", Place.TopLeft(CounterWidth, ShopPopup.ListHeight, 0, ShopPopup.HeaderHeight), "shop/shelves").Owner;
        Transform keeper = Pieces.Passive(Ui.Image(Counter, "Keeper", Place.Bottom(CounterWidth, 250, 106), "shop/keeper")).Transform;
        Pieces.Passive(Ui.Image(Counter, "Perch", Place.BottomLeft(40, 124, 194, 92), "shop/perch"));
        Transform parrot = Pieces.Passive(Ui.Image(Counter, "Parrot", Place.Bottom(80, 136, 172, 91), "shop/parrot")).Transform;
        Pieces.Passive(Ui.Image(Counter, "Table", Place.BottomStrip(152), "shop/counter"));
        _breath = Counter.Add(new Tweener(new TransformScaleTweenerTrack(keeper) { From = Vector3.One, To = new Vector3(1, 1.014f, 1), Duration = 3.4f, Curve = Curves.Swell }) { Loop = true });
        _chatter = Counter.Add(new Tweener(new TransformRotationZTweenerTrack(parrot) { To = 9, Duration = 0.65f, Curve = Curves.Shake }));
        Pieces.Passive(Ui.Image(Counter, "Rim", Place.Fill(-4, -4, -4, -4), "ui/window"));
        SceneObject keys = Ui.Box(Counter, "Keys", Place.Bottom(214, 56, 16));
        keys.Add(new TimeControl(keys, freeKeys));

        _words = Ui.Image(box, "Words", Place.TopLeft(WordsWidth, ShopPopup.HeaderHeight, 0, -2), "ui/bubble").Owner;
        Ui.Image(_words, "Tail", Place.BottomLeft(32, 36, 96, -24), "ui/bubble tail");
        _line = GameText.Create(_words, "Line", Place.Fill(16, 3, 40, 9), 15, Palette.Ink, Align.Left);
        _line.TextField.LineSpacing = 0.88f;
        Ui.IconButton(_words, "CloseShop", Place.Right(30, 30, 8, 3), "ui/close", Close_shop);
        _show = _words.Add(new Tweener(Scaling.Pop(_words.Transform, 0.9f, 0.25f)));
        Leave();
    }

    public SceneObject Counter { get; }

    /// <summary>He greets whoever comes to his counter, once on each visit.</summary>
    public bool IsAtCounter
    {
        set
        {
            Counter.Active = value;
            if (!value) Leave();
            else if (!_isServing)
            {
                _isServing = true;
                _breath.PlayIfStopped();
                Every(FirstWords, NextWords, SaySomethingElse);
            }
        }
    }

    /// <summary>He praises only what lies before the player.</summary>
    public void Offer(ShopMenuTabs tab)
    {
        _praise = tab switch { ShopMenuTabs.shipin => OnPacks, ShopMenuTabs.Chests => OnChests, _ => Greeting };
        if (_said != _praise && _said != Greeting) _words.Active = false;
    }

    public void Leave()
    {
        _isServing = false;
        FallSilent();
    }

    void FallSilent()
    {
        Cancel(SaySomethingElse);
        _words.Active = false;
    }

    void Close_shop()
    {
        AudioManager.Play(Clip.PopupClose);
        FallSilent();
    }

    /// <summary>Nothing is praised to somebody who can't pay it yet. His chests take stones, too.</summary>
    void SaySomethingElse()
    {
        bool isEarly = SavingsBox.IsThere && MyGameServer.Savings == 0 && _praise != OnChests;
        _said = isEarly ? _praise : Dice.Pick([Greeting, _praise]);
        Say(Localization.Key(isEarly ? "shop.patience" : $"shopkeeper.{_said}"));
    }

    void Say(ILocalizedString line)
    {
        _words.Active = true;
        _line.LocalizedString = line;
        _show.Restart();
        _chatter.Restart();
    }
}
