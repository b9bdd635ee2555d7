namespace Vorn.CommonData;

using System;

public sealed class HelperTests
{
    [Theory]
    [InlineData(2.5f, 0, 2f)]
    [InlineData(3.5f, 0, 4f)]
    [InlineData(-2.5f, 0, -2f)]
    [InlineData(1.2345f, 2, 1.23f)]
    public void Rounding_ties_go_to_the_even_neighbour(float value, int decimals, float rounded) =>
        Assert.Equal(rounded, MathUtility.Round(value, decimals));

    [Fact]
    public void Text_that_names_no_member_gives_the_zero_value()
    {
        Assert.Equal(DayOfWeek.Friday, "Friday".ToEnum<DayOfWeek>());
        Assert.Equal(DayOfWeek.Sunday, "friday".ToEnum<DayOfWeek>());
        Assert.Equal(DayOfWeek.Sunday, ((string?)null).ToEnum<DayOfWeek>());
    }

    [Fact]
    public void Digests_are_lower_case_hexadecimal()
    {
        Assert.Equal("d41d8cd98f00b204e9800998ecf8427e", CryptographyHelper.Md5Sum(""));
        Assert.Equal("a9993e364706816aba3e25717850c26c9cd0d89d", CryptographyHelper.Sha1Sum("abc"));
    }

    [Fact]
    public void A_pool_hands_out_the_oldest_object_first_and_disposes_only_idle_ones()
    {
        using var pool = new MemoryPool<IDisposable, Row>();
        var (first, second) = (pool.Rent(), pool.Rent());
        pool.Return(first);
        pool.Return(second);

        Assert.Same(first, pool.Rent());
        pool.Dispose();

        Assert.Equal((0, 1), (((Row)first).Disposals, ((Row)second).Disposals));
        Assert.Equal(0, pool.Count);
    }

    private sealed class Row : IDisposable
    {
        public int Disposals { get; private set; }

        public void Dispose() => Disposals++;
    }
}
