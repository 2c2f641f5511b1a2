/*
 * Keeps a scrolling grid of person cards in step with a list of people. Show compares by id,
 * removes cards whose person is gone and adds the missing ones, while ShowOnly rebuilds the list
 * for one person. Additions and removals go through Add and Remove, which keep _cards and the
 * scene objects together. ShowRemarks then picks the text for an empty or short list.
 */
namespace Lanting;

/// <summary>Cards of people in two columns. A card stays as it is while its player stays in the list.</summary>
public sealed class PeopleList
{
    const float Gap = 8;

    readonly SceneObject _content, _empty;
    readonly SceneObject? _few;
    readonly int _fewCards;
    readonly List<PersonCard> _cards = [];

    /// <param name="fewWords">Said below a list that leaves much of its page free.</param>
    public PeopleList(SceneObject parent, string name, in Place place, string emptyWords, string? fewWords = null, int fewCards = 4)
    {
        _fewCards = fewCards;
        Image surface = Ui.Image(parent, name, place);
        surface.Color = Color.Transparent;
        SceneObject view = surface.Owner;
        _content = Ui.Box(view, "Content", Place.TopStrip(0, right: 12));
        _content.Add(new Grid { CellSize = new Vector2(PersonCard.Width, PersonCard.Height), Spacing = new Vector2(Gap), Columns = 2 });
        _content.Add(new FitToContent { Height = true });
        SceneObject bar = Ui.Box(view, "Bar", Place.RightStrip(8));
        Scrollbar scrollbar = bar.Add(new Scrollbar { Direction = BarDirection.BottomToTop, Handle = Ui.Image(bar, "Handle", Place.Fill(), "ui/scroll").Rect });
        view.Add(new ScrollView { Content = _content.Rect, VerticalBar = scrollbar }).WithEnds();
        _empty = Pieces.Nothing(parent, name + "Empty", Place.Center(640, 240), emptyWords);
        _empty.Active = false;
        if (fewWords == null) return;
        _few = Pieces.Remark(parent, name + "Few", Place.Bottom(640, 92, 34), fewWords);
        _few.Active = false;
    }

    public IReadOnlyList<PersonCard> Cards => _cards;

    /// <summary>
    /// The id from idOf must equal the Id that create gives the card, or the card is replaced at
    /// each call. Kept cards aren't refreshed with new data or reordered; new ones go to the end.
    /// Of two people with the same id, the first gets the card.
    /// </summary>
    public void Show(IReadOnlyList<FriendInfo> people, Func<FriendInfo, int> idOf, Func<SceneObject, FriendInfo, PersonCard> create)
    {
        // FindAll returns a separate list, so Remove can change _cards during the loop.
        foreach (PersonCard card in _cards.FindAll(card => !people.Any(person => idOf(person) == card.Id))) Remove(card);
        foreach (FriendInfo person in people)
            if (!_cards.Exists(card => card.Id == idOf(person))) Add(person, create);
        ShowRemarks();
    }

    /// <summary>Shows only this person.</summary>
    public void ShowOnly(FriendInfo person, Func<SceneObject, FriendInfo, PersonCard> create)
    {
        Clear();
        Add(person, create);
        ShowRemarks();
    }

    /// <summary>
    /// On a list that is already empty nothing runs, so the remarks stay as they were.
    /// </summary>
    public void Clear()
    {
        while (_cards.Count > 0) Remove(_cards[^1]);
    }

    public void Remove(PersonCard card)
    {
        _cards.Remove(card);
        card.Owner.Destroy();
        ShowRemarks();
    }

    /// <summary>
    /// With fewCards at 4, no cards show the empty text, 1 to 4 the few text, and 5 neither.
    /// </summary>
    void ShowRemarks()
    {
        _empty.Active = _cards.Count == 0;
        if (_few != null) _few.Active = _cards.Count > 0 && _cards.Count <= _fewCards;
    }

    void Add(FriendInfo person, Func<SceneObject, FriendInfo, PersonCard> create)
    {
        SceneObject box = Ui.Box(_content, "Person", Place.TopLeft(PersonCard.Width, PersonCard.Height));
        // The card is added to the box it was built in, so destroying its Owner in Remove takes
        // the whole box away.
        _cards.Add(box.Add(create(box, person)));
    }
}
