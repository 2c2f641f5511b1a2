namespace Lanting;

/// <summary>Requests open, wait and close in the order that the whole game relies on.</summary>
public class PopupQueueTests
{
    sealed class Request(string name, bool enqueue = true, bool first = false, bool valid = true) : PopupRequest(typeof(GenericPopup), enqueue, firstInQueue: first)
    {
        public override bool IsValid => valid;
        public override string ToString() => name;
    }

    readonly PopupManager _manager = new();
    readonly List<string> _told = [];

    public PopupQueueTests()
    {
        _manager.PopupOpenedEvent += request => _told.Add("open " + request);
        _manager.CurrentPopupChangedEvent += request => _told.Add("top " + request);
        _manager.PopupClosedEvent += (request, _) => _told.Add("close " + request);
    }

    [Fact]
    public void Waiting_requests_come_one_after_the_other_the_urgent_first_and_the_dead_never()
    {
        Request a = new("a"), b = new("b"), dead = new("dead", valid: false), urgent = new("urgent", first: true);
        foreach (Request request in new[] { a, b, urgent }) _manager.RequestPopup(request);
        _manager.RequestPopup(dead);
        Assert.True(_manager.IsPopupRequested(b));
        _manager.ClosePopup(a, false);
        _manager.ClosePopup(urgent, false);
        _manager.ClosePopup(b, false);

        Assert.Equal(["open a", "top a", "close a", "open urgent", "top urgent", "close urgent", "open b", "top b", "close b"], _told);
        Assert.False(_manager.IsShowingPopup || _manager.IsPopupRequested(dead));
    }

    [Fact]
    public void One_that_does_not_wait_lies_on_top_and_uncovers_the_other()
    {
        Request below = new("below"), above = new("above", enqueue: false), waiting = new("waiting");
        _manager.RequestPopup(below);
        _manager.RequestPopup(waiting);
        _manager.RequestPopup(above);
        _told.Clear();
        _manager.ClosePopup(above, false);
        _manager.CloseAllOpenPopups(true);

        Assert.Equal(["close above", "top below", "close below", "open waiting", "top waiting"], _told);
    }
}
