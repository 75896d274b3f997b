/*
 * Drives game clients through a Testbed with textual steps and checks how runs fail and overlap.
 * Play waits for its steps and throws a PlaytestException for a bad step or an unforeseen logged
 * error. Begin returns while its steps still run, and Finish sees them through.
 */
using Jorvat.Playtest;

namespace Jorvat.Tests.Playtest;

public class DriverTests
{
    [Theory]
    [InlineData("dance", "Cannot read the steps")]
    [InlineData("wait", "Cannot read the steps")]
    [InlineData("print Time.Nonsense", "no field or property 'Nonsense'")]
    public void A_bad_step_ends_the_run(string steps, string complaint)
    {
        using var testbed = new Testbed();
        Assert.Contains(complaint, Assert.Throws<PlaytestException>(() => testbed.Join().Play(steps)).Message);
    }

    [Fact]
    public void A_logged_error_ends_the_run_unless_it_is_expected()
    {
        using var testbed = new Testbed();
        var client = testbed.Join();
        client.ExpectedFaults.Add("foreseen");
        client.Do(() => Log.Error("foreseen"));
        client.Play("wait 0.1");
        // Do itself does not throw here: the error surfaces at the next Play, because no entry in
        // ExpectedFaults matches its text.
        client.Do(() => Log.Error("a surprise"));
        Assert.Contains("a surprise", Assert.Throws<PlaytestException>(() => client.Play("wait 0.1")).Message);
    }

    [Fact]
    public void Clients_act_at_once_and_each_on_its_own_keyboard()
    {
        using var testbed = new Testbed();
        GameClient first = testbed.Join(),
            second = testbed.Join();
        first.Begin("hold W 2");
        // Ends one second into the two-second hold, so W is still down for the first client.
        second.Play("wait 1");
        Assert.Equal(
            (true, false),
            (first.Get(() => Keyboard.IsHeld(Key.W)), second.Get(() => Keyboard.IsHeld(Key.W)))
        );
        testbed.Finish();
        Assert.False(first.Get(() => Keyboard.IsHeld(Key.W)));
    }
}
