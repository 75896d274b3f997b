/*
 * Checks how a VIP rate and a store price are turned into what the player reads.
 */
namespace Jorvat.Tests.Hangars;

public sealed class PriceTests
{
    /// <summary>
    /// Halves go to the even neighbour: 12.5 becomes 12 and 37.5 becomes 38.
    /// </summary>
    [Theory]
    [InlineData(1f, 0), InlineData(1.125f, 12), InlineData(1.375f, 38), InlineData(1.2f, 20)]
    public void A_vip_rate_is_shown_as_whole_per_cent(float rate, float percent) =>
        Assert.Equal(percent, BigWindow.RecalcPercent(rate));

    /// <summary>
    /// An unknown code follows the amount in capitals, with either decimal separator accepted.
    /// </summary>
    [Theory]
    [InlineData("usd", @"\$"), InlineData("xyz", @"^4[.,]99 XYZ$")]
    public void A_store_price_takes_its_currencys_form_when_there_is_one(string code, string pattern) =>
        Assert.Matches(pattern, 4.99m.FormatCurrency(code));
}
