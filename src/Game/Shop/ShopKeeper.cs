namespace Lanting;

/// <summary>The keeper and his parrot praise their wares over the list. His counter, with the free keys under it, stands beside what is sold for money.</summary>
public sealed class ShopKeeper : Component
{
    public const float CounterWidth = 250;

    const int Lines = 3;
    const float WordsWidth = 690, FirstWords = 1, NextWords = 30;

    readonly SceneObject _words;
    readonly LocalizedText _line;
    readonly Tweener _show, _breath, _chatter;
    bool _isServing;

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

    /// <summary>Who can't pay yet may hear that his box fills by itself, too.</summary>
    void SaySomethingElse()
    {
        int line = Dice.Range(0, SavingsBox.IsThere && MyGameServer.Savings == 0 ? Lines + 1 : Lines);
        _words.Active = true;
        _line.LocalizedString = Localization.Key(line == Lines ? "shop.patience" : $"shopkeeper.{line + 1}");
        _show.Restart();
        _chatter.Restart();
    }
}
