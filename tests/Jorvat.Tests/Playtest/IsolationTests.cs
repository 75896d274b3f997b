using Jorvat.Playtest;

namespace Jorvat.Tests.Playtest;

public class IsolationTests
{
    [Fact]
    public void A_client_inherits_no_statics_from_the_one_that_used_its_code_before()
    {
        for (int round = 0; round < 3; round++)
        {
            using var client = new IsolatedClient();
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

        public static void Touch() { }
    }
}
