namespace Lanting;

public class StorageDictionaryTests
{
    readonly StorageDictionary _node = new();

    [Fact]
    public void Reads_only_the_exact_kind()
    {
        _node.Set("long", 5L);
        _node.Set("int", 5);
        _node.Set("list", new List<int> { 1, 2 });
        _node.InternalDictionary["mixed"] = new List<object?> { "a", "b", 3 };
        _node.InternalDictionary["none"] = null;

        Assert.Equal(5, _node.Get<int?>("int", null));
        Expect("Found Int64 at _storage[long]. Expecting Int32", () => _node.Get("long", 0));
        Expect("Found Int32 at _storage[int]. Expecting Int64", () => _node.Get("int", 0L));
        Expect("Found null at _storage[none]. Expecting String", () => _node.Get("none", ""));
        Expect("Found List`1 at _storage[list]. Expecting Dictionary`2", () => _node.GetStorageDict("list"));
        Expect("Found Int32 at _storage[mixed][2]. Expecting String", () => _node.GetList<string>("mixed"));
        Expect("Found Dictionary`2 at _storage[map]. Expecting Double", () =>
        {
            _node.GetStorageDict("map").Set("entry", 1);
            _node.GetDictionary<double>("map");
        });
        Expect("'null' cannot be stored for key 'text'.", () => _node.Set("text", (string)null!));
    }

    [Fact]
    public void Missing_values_give_defaults_and_containers_are_made()
    {
        Assert.True(_node.Get("flag", true));
        Assert.False(_node.Contains("flag"));
        Assert.Empty(_node.GetList<int>("list"));
        Assert.True(_node.Contains("list"));

        _node.GetStorageDict("child").Set("value", 1);
        Assert.Equal(1, _node.GetStorageDict("child").Get("value", 0));

        _node.SetOrRemove("child", (int?)null);
        Assert.False(_node.Contains("child"));
    }

    [Fact]
    public void Collections_are_copied_and_dates_keep_their_kind()
    {
        List<string> names = ["a"];
        _node.Set("names", names);
        names.Add("b");
        Assert.Equal(["a"], _node.GetList<string>("names"));

        DateTime moment = new(2026, 2, 3, 4, 5, 6, DateTimeKind.Utc);
        _node.Set("moment", moment);
        Assert.Equal((moment, DateTimeKind.Utc), (_node.GetDateTime("moment", default), _node.GetDateTime("moment", default).Kind));
    }

    static void Expect(string message, Action act) => Assert.Equal(message, Assert.Throws<InvalidOperationException>(act).Message);
}
