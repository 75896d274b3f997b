/*
 * Runs lambdas inside IsolatedClient instances and checks the border around them. A delegate bound
 * to the test object is refused with an explanation, and statics start afresh for each client,
 * even when the same lambda runs again.
 */
using Jorvat.Playtest;

namespace Jorvat.Tests.Playtest;

public class IsolationTests
{
    readonly string outside = "";

    [Fact]
    public void A_lambda_that_needs_the_test_itself_is_told_why_it_cannot_run()
    {
        using var client = new IsolatedClient();
        var refusal = Assert.Throws<ArgumentException>(() => client.Get(ReadField));
        Assert.Contains("uses a member of its IsolationTests", refusal.Message);
    }

    [Fact]
    public void A_client_inherits_no_statics_from_the_one_that_used_its_code_before()
    {
        for (var round = 0; round < 3; round++)
        {
            using var client = new IsolatedClient();
            // With fresh statics Plain goes from 0 to 1 and both PerType counters from 10 to 11;
            // leftovers would raise them further in the second round.
            Assert.Equal(
                "1 1 11 11 1",
                client.Get(() =>
                {
                    Announced.Touch();
                    Tally.Items.Add(0);
                    return $"{++Tally.Plain} {Tally.Items.Count} {++PerType<int>.Count} {++PerType<string>.Count} {Tally.Announcements}";
                })
            );
        }
    }

    string ReadField() => outside;

    static class Tally
    {
        public static readonly List<int> Items = [];
        public static int Plain;
        public static int Announcements;
    }

    static class PerType<T>
    {
        public static int Count = 10;
    }

    static class Announced
    {
        static Announced() => Tally.Announcements++;

        /// <summary>
        /// The empty body suffices, since the call makes the runtime run the static constructor
        /// first.
        /// </summary>
        public static void Touch() { }
    }
}
