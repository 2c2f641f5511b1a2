namespace Lanting;

/// <summary>The keeper and his parrot praise their wares over the list. His counter, with the free keys under it, stands beside what is sold for money.</summary>
public sealed class ShopKeeper : Component
{
    public const float CounterWidth = 250;

    const int Lines = 3;
    const float WordsWidth = 720, FirstWords = 1, NextWords = 30;

    readonly SceneObject _words, _tail;
    readonly LocalizedText _dianzhu;
    readonly Tweener _show;

    public ShopKeeper(SceneObject box, Action freeKeys)
    {
        Counter = Ui.Image(box, "Counter", Place.TopLeft(CounterWidth, ShopPopup.ListHeight, 0, ShopPopup.HeaderHeight), "shop/keeper").Owner;
        Pieces.Passive(Ui.Image(Counter, "Rim", Place.Fill(-4, -4, -4, -4), "ui/window"));
        SceneObject keys = Ui.Box(Counter, "Keys", Place.Bottom(214, 56, 16));
        keys.Add(new TimeControl(keys, freeKeys));

        _words = Ui.Image(box, "Words", Place.TopLeft(WordsWidth, ShopPopup.HeaderHeight, 0, -2), "ui/bubble").Owner;
        _tail = Ui.Image(_words, "Tail", Place.BottomLeft(32, 36, 96, -24), "ui/bubble tail").Owner;
        _dianzhu = GameText.Create(_words, "Line", Place.Fill(16, 2, 40, 8), 14.5f, Palette.Ink, Align.Left);
        _dianzhu.TextField.LineSpacing = 0.92f;
        Ui.IconButton(_words, "CloseShop", Place.Right(30, 30, 8, 3), "ui/close", Close_shop);
        _show = _words.Add(new Tweener(new TransformScaleTweenerTrack(_words.Transform) { From = new Vector3(0.9f, 0.9f, 1), To = Vector3.One, Duration = 0.25f, Curve = Curves.Pop }));
        Leave();
    }

    public SceneObject Counter { get; }

    /// <summary>The bubble hangs over his head, when he can be seen.</summary>
    public bool IsAtCounter
    {
        set => Counter.Active = _tail.Active = value;
    }

    public void Greet()
    {
        Leave();
        Every(FirstWords, NextWords, Change_DuiHua);
    }

    public void Leave()
    {
        Cancel(Change_DuiHua);
        _words.Active = false;
    }

    void Close_shop()
    {
        AudioManager.Play(Clip.PopupClose);
        Leave();
    }

    void Change_DuiHua()
    {
        _words.Active = true;
        _dianzhu.LocalizedString = Localization.Key($"shopkeeper.{Dice.Range(1, Lines + 1)}");
        _show.StopIfPlaying();
        _show.Play();
    }
}
