/*
 * Pins the binary save format from both sides: the exact bytes SaveWriter produces, the values
 * SaveReader gives back, and the input each of them must refuse. Known bytes guard files already
 * stored, since a writer and reader changed together would still pass a round trip.
 */
namespace Lanting;

public class SaveFormatTests
{
    [Fact]
    public void Writes_the_known_bytes()
    {
        Dictionary<string, object?> root = new()
        {
            ["GameRoot"] = new Dictionary<string, object?> { ["Level"] = 7, ["Name"] = "Level" },
            ["DeviceRoot"] = new Dictionary<string, object?>()
        };
        // 7B opens a dictionary and the next byte counts its entries; 24 brings a new text with
        // its length, 69 an int with the high byte first. Texts are numbered from 0 as they
        // appear, so the value "Level", already seen as number 1 after "GameRoot", is written as
        // 23 01.
        const string expected = "7B02 2408 47616D65526F6F74 7B02 2405 4C6576656C 6900000007 2404 4E616D65 2301 240A 446576696365526F6F74 7B00";
        Assert.Equal(expected.Replace(" ", ""), Convert.ToHexString(new SaveWriter().Write(root).Span));
    }

    [Fact]
    public void Every_kind_of_value_comes_back_exactly()
    {
        object?[] values =
        [
            null, true, false, 'ä', (sbyte)-1, byte.MaxValue, short.MinValue, ushort.MaxValue, int.MinValue, uint.MaxValue, long.MinValue,
            ulong.MaxValue, float.Epsilon, -0.0, double.NaN, 12.50m, -0.0m, decimal.MaxValue, "", "澜汀 🏮", new string('x', 300)
        ];
        Dictionary<string, object?> root = new() { ["list"] = values.ToList(), ["array"] = values };

        Dictionary<string, object?> read = SaveReader.Read(new SaveWriter().Write(root).Span);

        foreach (IEnumerable<object?> found in new[] { (IEnumerable<object?>)read["list"]!, (object?[])read["array"]! })
            Assert.Equal(values.Select(Exact), found.Select(Exact));

        // Plain equality would hide losses: -0.0 equals 0.0, and 12.50m equals 12.5m. Comparing
        // the bits tells them apart, and the type name tells an sbyte -1 from an int -1.
        static string Exact(object? value) => value switch
        {
            double number => $"double {BitConverter.DoubleToInt64Bits(number)}",
            decimal number => $"decimal {string.Join(' ', decimal.GetBits(number))}",
            _ => $"{value?.GetType()} {value}"
        };
    }

    [Fact]
    public void Refuses_what_it_could_not_read_again()
    {
        Dictionary<string, object?> root = new() { ["time"] = TimeSpan.Zero };
        CaughtException error = Assert.Throws<CaughtException>(() => new SaveWriter().Write(root));
        Assert.Contains("System.TimeSpan", error.Message);

        root = [];
        // A tree that contains itself has no end. The writer must throw before the stack
        // overflows, because .NET cannot catch that and the process would die.
        root["self"] = root;
        Assert.Throws<CaughtException>(() => new SaveWriter().Write(root));
    }

    [Theory]
    [InlineData("")]
    [InlineData("7B01")]                            // ends early
    [InlineData("5B00")]                            // no node at the top
    [InlineData("7B0124016158")]                    // unknown tag X
    [InlineData("7B016E30")]                        // a key that is no text
    [InlineData("7B02240161302300 30")]             // a key twice
    [InlineData("7B01230030")]                      // a text never seen
    [InlineData("7B0124016124FFFFFFFF0F")]          // a text of 4 GB
    [InlineData("7B012401615BFFFFFFFF0F6E")]        // a list of 4 billion
    [InlineData("7B808080808001")]                  // a number of six bytes
    [InlineData("7B0124016161 00000001 00000000 00000000 00FF0000")] // a decimal that is none
    public void Refuses_torn_and_hostile_files(string hex)
    {
        byte[] file = Convert.FromHexString(hex.Replace(" ", ""));
        // Refusing is not enough: a length read from the file must not be reserved before the
        // bytes are known to be there. A few bytes can claim 4294967295 elements, yet the whole
        // attempt must allocate less than a million bytes on this thread.
        long before = GC.GetAllocatedBytesForCurrentThread();
        Assert.ThrowsAny<Exception>(() => SaveReader.Read(file));
        Assert.True(GC.GetAllocatedBytesForCurrentThread() - before < 1_000_000);
    }

    [Fact]
    public void Refuses_depth_that_would_end_the_process()
    {
        // Under the key "a" lie a million lists, each the only element of the one around it, at
        // two bytes a level. The reader must give up with an exception, not recurse to the bottom.
        byte[] file = [0x7B, 1, 0x24, 1, 0x61, .. Enumerable.Repeat<byte[]>([0x5B, 1], 1_000_000).SelectMany(pair => pair), 0x6E];
        Assert.Throws<InvalidDataException>(() => SaveReader.Read(file));
    }
}
