/*
 * Starts the server inside the test process and checks both ends of its life: it answers until it
 * is disposed, and a failed start is thrown from Started.
 */
using Jorvat.Server;

namespace Jorvat.Tests.Server;

public class EmbeddedServerTests
{
    [Fact]
    public async Task A_browser_gets_its_pages_and_the_port_closes_with_the_server()
    {
        using var browser = new HttpClient();
        using (var server = new EmbeddedServer(new()))
        {
            browser.BaseAddress = server.Address;
            var answer = await browser.GetStringAsync("/options/relay");
            Assert.Contains($"{server.Started.RelayPort}", answer);
        }
        await Assert.ThrowsAsync<HttpRequestException>(() => browser.GetStringAsync("/options/relay"));
    }

    [Fact]
    public void A_failed_start_is_told_to_whoever_waits_for_it()
    {
        // A number where the tuning has its catalogue spoils the start. The constructor still
        // returns, and the exception waits for whoever reads Started.
        using var server = new EmbeddedServer(new() { EditTuning = tuning => tuning["catalogue"] = 7 });
        Assert.Throws<ServerStartException>(() => server.Started);
    }
}
