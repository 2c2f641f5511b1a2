/*
 * Shows how many of each herb the player holds and blends the herbs of a chosen tier into another.
 * A click on a herb selects its whole tier, and that choice decides what the lower half shows: a
 * request to choose, or the three inputs with their cost, the chance and the blend button. Holding
 * that button blends once at once and then repeats on a timer until the button is released or the
 * herbs no longer suffice. Counts live in UserInfo and the rules in Cultivation, so everything is
 * redrawn from there after each blend.
 */
namespace Lanting;

/// <summary>The bag of herbs and pills, a column for each tier. Three of one tier may become one of the next.</summary>
public sealed class SuiPianBeiBao : Component
{
    /// <summary>
    /// Kinds is three times Tiers, and herb numbers follow from that: herb / 3 is the tier and herb
    /// % 3 the place within it. Herb 14 is the last of tier 4.
    /// </summary>
    const int Kinds = 27, Tiers = 9;
    /// <summary>
    /// The pause before the first repeat is longer than those between later ones, so that a short
    /// click blends just once.
    /// </summary>
    const float Cell = 62, Row = 67, SecondsUntilNext = 0.5f, SecondsBetween = 0.2f;

    readonly Image[] _cells = new Image[Kinds];
    readonly LocalizedText[] _numbers = new LocalizedText[Kinds];
    readonly SceneObject _choose, _blending, _mark;
    readonly Image[] _inputs = new Image[3];
    readonly LocalizedText[] _inputNames = new LocalizedText[3], _needs = new LocalizedText[3];
    readonly LocalizedText _chance, _result, _made;
    readonly Image _resultIcon;
    readonly HoldButton _blend;
    readonly Tweener _appearing;
    /// <summary>
    /// The chosen tier, or -1 for none. Only tiers that have a blend cost are stored here, and
    /// UpdateHerbs relies on it.
    /// </summary>
    int _tier = -1;

    public SuiPianBeiBao(SceneObject box, Action back)
    {
        Pieces.Heading(box, "Heading", Place.TopStrip(30, 2, 60)).LocalizedString = Localization.Key("bag.title");
        WayBack = Ui.IconButton(box, "Back", Place.TopLeft(48, 48, 0, -8), "menu/back", back);
        SceneObject shelf = Ui.Box(box, "Shelf", Place.Top(Tiers * Cell, 3 * Row, 44));
        _mark = Ui.Image(shelf, "Chosen", Place.TopLeft(Cell, 3 * Row), "ui/band").Owner;
        for (int i = 0; i < Kinds; i++)
        {
            // A copy for the click handler. All handlers would otherwise share the loop variable
            // and report 27, its value after the loop.
            int herb = i;
            // Tiers run across and the three herbs of a tier run down: herb 14 sits in column 4,
            // row 2, at 250, 136.
            SceneObject slot = Ui.Image(shelf, $"Herb{i}", Place.TopLeft(Cell - 4, Row - 4, i / 3 * Cell + 2, i % 3 * Row + 2), "ui/slot").Owner;
            _cells[i] = Pieces.Passive(Ui.Image(slot, "Picture", Place.Top(42, 38, 5), $"material/{i}"));
            _cells[i].KeepAspect = true;
            // Below the herb: on it, three digits would hide a leaf.
            _numbers[i] = GameText.Create(slot, "Amount", Place.BottomStrip(18, 4, 5, 5), 15, Palette.Ink);
            _numbers[i].TextField.Fit = TextFit.Shrink;
            slot.Add<Button>().Clicked += () => OnHerbClicked(herb);
        }
        _choose = GameText.Create(box, "Choose", Place.BottomStrip(120, 40, 30, 30), "bag.choose", 20, Palette.InkSoft).Owner;

        _blending = Ui.Box(box, "HeCheng", Place.BottomStrip(196, 0));
        for (int i = 0; i < 3; i++)
        {
            SceneObject place = Ui.Box(_blending, $"Input{i}", Place.TopLeft(96, 112, i * 98, 0));
            _needs[i] = Pieces.Item(place, "Slot", Place.Top(76, 76), null);
            // Item hands back the amount text, so the picture is looked up by path; the first part
            // must match the name given to Item.
            _inputs[i] = place.Find("Slot/Picture")!.Need<Image>();
            _inputNames[i] = GameText.Create(place, "Name", Place.BottomStrip(38, -6, -2, -2), 14, Palette.Ink, Align.Top);
        }
        Pieces.Passive(Ui.Image(Ui.Box(_blending, "Arrow", Place.TopLeft(40, 40, 300, 18)), "Picture", Place.Center(40, 40), "icon/arrow")).Transform.LocalAngles = new Vector3(0, 0, -90);
        SceneObject result = Ui.Image(_blending, "Result", Place.TopLeft(84, 84, 356, -2), "ui/slot gold").Owner;
        _resultIcon = Ui.Image(result, "Picture", Place.Fill(8, 6, 8, 12));
        _resultIcon.KeepAspect = true;
        _appearing = result.Add(new Tweener(Scaling.Pop(result.Transform, 0.5f, 0.35f)));
        _result = GameText.Create(_blending, "Verdict", Place.TopLeft(150, 28, 446, 8), 19, Palette.Jade, Align.Left);
        _made = GameText.Create(_blending, "Made", Place.TopLeft(150, 48, 446, 36), 15, Palette.InkSoft, Align.TopLeft);
        _result.TextField.Fit = TextFit.Shrink;
        _chance = GameText.Create(_blending, "Chance", Place.BottomLeft(320, 30, 0, 24), 17, Palette.InkSoft, Align.Left);
        SceneObject blend = Ui.Image(_blending, "Blend", Place.BottomRight(210, 66, 0, 0), "ui/button gold").Owner;
        _blend = blend.Add<HoldButton>();
        blend.Add<QuickClicks>();
        _blend.HeldChanged += OnHeldChanged;
        GameText.Caption(_blend, "bag.blend", 26);
    }

    public Button WayBack { get; }

    public void Show()
    {
        UpdateHerbs(); // the blend that was chosen stays
    }

    void UpdateHerbs()
    {
        for (int i = 0; i < Kinds; i++)
        {
            int held = UserInfo.GetXLSP(i);
            // A herb that has run out keeps its cell but loses its number and turns dark and half
            // transparent.
            _numbers[i].LocalizedString = held > 0 ? Localization.Literal($"×{held}") : Localization.EmptyLocalizedString;
            _cells[i].Color = held > 0 ? Color.White : new Color(120, 96, 80, 110);
        }
        (_choose.Active, _blending.Active, _mark.Active) = (_tier < 0, _tier >= 0, _tier >= 0);
        // Everything below needs a tier; the parts it would fill have just been hidden.
        if (_tier < 0) return;
        _mark.Rect.Set(Place.TopLeft(Cell, 3 * Row, _tier * Cell));
        // Cannot be null here, because OnHerbClicked turns a tier without a cost into -1.
        IReadOnlyList<int> cost = Cultivation.BlendCost(_tier)!;
        for (int i = 0; i < 3; i++)
        {
            // Tier 4 gives herbs 12, 13 and 14.
            int herb = 3 * _tier + i;
            _inputs[i].Sprite = Pictures.Get($"material/{herb}");
            // Pictures are numbered from 0 but names from 1 with two digits: herb 4 has picture
            // material/4 and name material.05.
            _inputNames[i].LocalizedString = Localization.Concat(Localization.Key($"material.{herb + 1:00}"), Localization.Literal($" ×{cost[i]}"));
            _needs[i].LocalizedString = Localization.Literal($"{UserInfo.GetXLSP(herb)}/{cost[i]}");
            (_needs[i].TextField.Size, _needs[i].TextField.Color) = (15, UserInfo.GetXLSP(herb) >= cost[i] ? Palette.PaperLight : Palette.Short);
        }
        _chance.LocalizedString = Localization.Format(Localization.Key("bag.chance"), Localization.Integer(Cultivation.BlendChance(_tier)));
        _blend.Interactable = Cultivation.CanBlend(_tier);
    }

    /// <summary>Any herb of a tier means all three.</summary>
    void OnHerbClicked(int herb)
    {
        AudioManager.Play(Clip.ToggleClick);
        // A tier without a blend cost clears the choice, and the message tells the player why.
        _tier = Cultivation.BlendCost(herb / 3) == null ? -1 : herb / 3;
        if (_tier < 0) ThirdManager.ShowMessage("practice.top_material");
        // Wipes the verdict of the last blend, which belonged to the earlier choice.
        ShowResult("icon/gift", null, Localization.EmptyLocalizedString);
        UpdateHerbs();
    }

    /// <summary>A click blends once. Held down, it goes on through the whole bag.</summary>
    void OnHeldChanged(bool isHeld)
    {
        Cancel(GoOn);
        if (!isHeld) return;
        // The timer is set before the first blend so that a release from inside Blend can still
        // cancel it.
        Every(SecondsUntilNext, SecondsBetween, GoOn);
        Blend(Clip.ShowReward);
    }

    /// <summary>
    /// A named method, because Cancel has to be given the same one that Every received. Repeats
    /// also get a different sound from the first blend.
    /// </summary>
    void GoOn() => Blend(Clip.RewardPling);

    void Blend(Clip cheer)
    {
        // Checked on every tick, since each blend may use up what the next one needs. Letting go
        // here is what ends a hold once the herbs run short.
        if (!Cultivation.CanBlend(_tier))
        {
            _blend.Set(false);
            return;
        }
        // The result is the number of the herb that was made, or null when the blend failed.
        if (Cultivation.Blend(_tier) is { } herb)
        {
            AudioManager.PlayFanfare(cheer);
            ShowResult($"material/{herb}", true, Localization.Key($"material.{herb + 1:00}"));
        }
        else
        {
            AudioManager.Play(Clip.WheelOfFortuneTooBad);
            ShowResult("icon/smoke", false, Localization.Key("bag.smoke"));
        }
        _appearing.Restart();
        // Runs after success and failure alike, to renew the counts and decide whether the button
        // can be used again.
        UpdateHerbs();
    }

    /// <summary>
    /// Null for success means nothing has been tried yet: the picture is pale and there is no
    /// verdict. True and false show it in full with their own word and colour.
    /// </summary>
    void ShowResult(string picture, bool? success, ILocalizedString words)
    {
        _resultIcon.Sprite = Pictures.Get(picture);
        _resultIcon.Color = success == null ? new Color(255, 255, 255, 90) : Color.White;
        _result.LocalizedString = success is { } worked ? Localization.Key(worked ? "bag.success" : "bag.failure") : Localization.EmptyLocalizedString;
        _result.TextField.Color = success == true ? Palette.Jade : Palette.InkSoft;
        _made.LocalizedString = words;
    }
}
