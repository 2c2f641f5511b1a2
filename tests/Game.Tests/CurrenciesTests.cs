namespace Lanting;

public class CurrenciesTests
{
    [Theory]
    [InlineData("Cash, 500, Gold, 5", "{[Cash, 500],[Gold, 5]}")]
    [InlineData(" Cash , 5 ", "{[Cash, 5]}")]
    [InlineData("Cash,1,Gold,3,Cash,2.50", "{[Cash, 2.50],[Gold, 3]}")]
    [InlineData("empty", "{}")]
    [InlineData("", "{}")]
    [InlineData("Cash,100,Gold", "currenciesString 'Cash,100,Gold' does not contains an even amount of entries.")]
    [InlineData("Cash,abc", "The second value of an entry could not be parsed to long: abc.")]
    [InlineData(",5", "currenciesString ',5' holds an amount without a name.")]
    public void Bundles_are_read_from_text(string text, string expected)
    {
        string found;
        try
        {
            found = Currencies.Parse(text).ToString();
        }
        catch (FormatException error)
        {
            found = error.Message;
        }
        Assert.Equal(expected, found);
    }

    public static TheoryData<Currencies, string> Sums => new()
    {
        { Of("Cash,5") - Of("Gold,3"), "{[Cash, 5],[Gold, -3]}" },
        { Of("Cash,5") + Of("Gold,3,Cash,1"), "{[Cash, 6],[Gold, 3]}" },
        { 2m * Of("Cash,1.50") / 4m, "{[Cash, 0.75]}" },
        { -Of("Cash,1"), "{[Cash, -1]}" },
        { ((Currencies?)null - Of("Cash,1"))!, "{[Cash, -1]}" },
        { Of("Cash,0,Gold,-1,XP,2").WithoutNegative(), "{[XP, 2]}" },
        { Of("Cash,0,Gold,-1,XP,2").WithoutEmpty(), "{[Gold, -1],[XP, 2]}" },
        { Of("Cash,100").MissingCurrencies(Of("Cash,150,Gold,0,XP,-5")), "{[Cash, 50]}" },
        { Of("Cash,2.5,Gold,3.5,XP,-2.5").Round(), "{[Cash, 2],[Gold, 4],[XP, -2]}" },
        { new Currencies([new Currency("Cash", 1), new Currency("Gold", 2), new Currency("Cash", 3)]), "{[Cash, 4],[Gold, 2]}" }
    };

    [Theory, MemberData(nameof(Sums), DisableDiscoveryEnumeration = true)]
    public void Arithmetic_keeps_order_and_exact_amounts(Currencies sum, string expected) => Assert.Equal(expected, sum.ToString());

    [Fact]
    public void Equal_bundles_differ_in_order_and_zeros_only()
    {
        Assert.Equal(Of("Gold,5.0"), Of("Cash,0,Gold,5"));
        Assert.Equal(Of("Gold,5.0").GetHashCode(), Of("Cash,0,Gold,5").GetHashCode());
        Assert.NotEqual(Of("Cash,1"), Of("Cash,1,Gold,1"));
        Assert.True((Currencies?)null == null);
    }

    [Fact]
    public void Bundles_and_amounts_survive_a_save_to_the_last_digit()
    {
        StorageDictionary node = new();
        node.Set("bundle", Of("Gold,5,Cash,12.50"));
        node.Set("price", new Currency("Cash", 0.1m));
        node = new StorageDictionary(SaveReader.Read(new SaveWriter().Write(node.InternalDictionary).Span));
        Assert.Equal("{[Gold, 5],[Cash, 12.50]}", new Currencies(node.GetStorageDict("bundle")).ToString());
        Assert.Equal("Cash:0.1", new Currency(node.GetStorageDict("price")).ToString());
        Assert.Equal(new Currency("unknown", 0), new Currency(new StorageDictionary()));
    }

    [Fact]
    public void Removing_closes_the_gap()
    {
        Currencies bundle = Of("Cash,1,Gold,2,XP,3");
        bundle.Remove("Gold");
        Assert.Equal([new Currency("XP", 3), Currency.Invalid, Currency.Invalid], [bundle.GetCurrency(1), bundle.GetCurrency(2), bundle.GetCurrency(-1)]);
    }

    [Fact]
    public void Each_kind_has_its_row_and_a_name_in_words() => Assert.All(Enum.GetValues<CurrencyType>().Where(type => type != CurrencyType.Unknown), type =>
    {
        Currency one = new(type.ToString(), 1);
        Assert.Equal(type == CurrencyType.LevelUp ? CurrencyType.XP : type, one.ToCurrencyType());
        Assert.NotEqual(CurrencyKind.Of(one.Name)!.NameOfOne ?? CurrencyKind.Of(one.Name)!.NameOfMany, one.Title.Translate());
    });

    static Currencies Of(string text) => Currencies.Parse(text);
}
