/*
 * Checks how the hub chooses among social networks and what a log-in, a log-out or a reported
 * activity sets off. ScriptedNetwork stands in for the real services: the first test drives two of
 * them directly, while Adopt makes one the current network of a hub that already runs. Most
 * results are read from static state of SocialSettings, ProfileInfo or FriendsManager, so each
 * test body runs inside Isolated, ScriptedBackend or a Testbed client.
 */
using Jorvat.Game.Backend;
using Jorvat.Game.Data;
using Jorvat.Game.SocialNetworks;
using Jorvat.Playtest;
using Jorvat.Spares.SocialNetworks;
using Jorvat.Tests.Backend;

namespace Jorvat.Tests.SocialNetworks;

public sealed class SocialHubTests
{
    /// <summary>A step is a network's number and what it does: "+" starts, "-" fails to, "!" logs in.</summary>
    [Theory]
    [InlineData("0+", 0, 2)]
    [InlineData("0+ 1+ 1!", 1, 2)]
    [InlineData("0- 1-", 1, 0)]
    [InlineData("0! 0+", 1, 2)]
    public void The_start_goes_on_once_when_the_networks_have_settled(string steps, int reports, int available) =>
        Isolated.Run(() =>
        {
            // The position in this array is the digit in a step, so "1!" logs in the Odnoklassniki
            // network.
            ScriptedNetwork[] networks = [new(SocialPlatform.Vkontakte), new(SocialPlatform.Odnoklassniki)];
            // SocialLink is listened for as well, so that the comparison below fails if any step
            // raises it.
            var heard = ScriptedBackend.Hear(EventId.AfterWebPlatformDefined, EventId.SocialLink);
            SocialSettings hub = new() { networks = [() => networks[0], () => networks[1]] };
            var holder = SceneObject.Create("Hub");

            // A neighbour that is created first finds the hub before its set-up.
            new SceneObject("Services")
                .With(new EarlyReader(), hub)
                .Spawn(holder);
            Isolated.Tick();
            // A pending network still counts as available: "0+" gives two but no report, as
            // network 1 has not settled. In "0! 0+" a network that is both logged in and started
            // ends the wait alone, and in "0+ 1+ 1!" the late log-in brings no second report.
            foreach (var step in steps.Split(' '))
                if (step[1] == '!')
                    networks[step[0] - '0'].Login();
                else
                    networks[step[0] - '0']
                        .Start(step[1] == '+' ? SocialInitializationState.Success : SocialInitializationState.Error);

            Assert.Equal(Enumerable.Repeat(EventId.AfterWebPlatformDefined, reports), heard);
            Assert.Equal(available, SocialSettings.AvailableSocialServices().Count());
        });

    [Fact]
    public void A_log_in_in_the_hangar_saves_and_reloads_and_so_does_the_log_out()
    {
        using var bed = new Testbed();
        var client = bed.Join().Play("until page MainMenu wait 1");
        // Drops the calls made during start-up, so that the first two seen later are those the
        // log-in caused.
        client.Web.Calls.Clear();

        Assert.Equal(
            "Vkontakte",
            client.Get(() =>
            {
                var linked = "";
                Dispatcher.Subscribe(EventId.SocialLink, (_, info) => linked = ((EventInfo_S)info!).str1);
                Adopt(SocialPlatform.Vkontakte).Login();
                return linked;
            })
        );
        client.Play($"until scene {Loading.SceneName} until page MainMenu");
        Assert.Equal(["/statistics/friends", "/player/save"], client.Web.Calls.Take(2));
        Assert.Equal(["77", "78"], client.Get(() => FriendsManager.socialFriendsUids.ToArray()));

        // The scripted network keeps its own IsLoggedIn set, so the result below shows that the
        // hub itself went back to a plain SocialService.
        client.Do(() => SocialSettings.GetSocialService().Logout());
        client.Play($"until scene {Loading.SceneName} until page MainMenu");
        Assert.True(client.Get(() => !SocialSettings.IsLoggedIn && SocialSettings.GetSocialService() is SocialService));
    }

    [Fact]
    public void An_activity_is_reported_by_its_exact_name_and_noted_even_if_the_save_fails() =>
        ScriptedBackend.Run(() =>
        {
            var rig = new ScriptedBackend().SignIn();
            var hub = SceneObject.Create("Social").Add<SocialSettings>();
            var network = Adopt(SocialPlatform.Mail);
            rig.Answer("/player/socialActivity", "{'status':1}");
            rig.Drop("/player/save");

            // Only the last name matches a member letter for letter. "Joined" differs in case and
            // "1" is a number, which a plain enum parse would accept, so neither may reach the
            // server.
            foreach (var name in (string[])["Joined", "1", "joined"])
                hub.ReportSocialActivity(name);
            Isolated.Tick(5);

            Assert.Equal("joined", Assert.Single(rig.Calls("/player/socialActivity"))["action"]);
            Assert.Equal((SocialAction.joined, 1), (Assert.Single(ProfileInfo.socialActivity), network.ActivityChecks));
            // A number is no platform name either, and the refusal must leave Mail as the current
            // platform.
            Assert.Throws<ArgumentException>(() => hub.SetPlatform("2"));
            Assert.True(SocialSettings.PlatformMoimir);
        });

    [Fact]
    public void Prices_and_markers_read_as_the_platforms_expect() =>
        Isolated.Run(() =>
        {
            Assert.Equal("$1", new SocialService().GetPriceById("any").PriceString);
            Assert.Equal("5 голосов", new SocialPrice(5, SocialCurrency.Vote).PriceString);
            // The key is taken, so the call returns false and the list of keys keeps its two
            // entries.
            Assert.False(Socials.Core.RegisterNetwork("Facebook", new Socials.GooglePlay()));
            Assert.Equal(["Facebook", "GooglePlay"], Socials.Core.RegisteredKeys());
        });

    /// <summary>Makes a scripted network the running hub's current one, as a web edition's page does.</summary>
    internal static ScriptedNetwork Adopt(SocialPlatform platform)
    {
        ScriptedNetwork network = new(platform);
        // The factory must be in place before SetPlatform asks for that platform. It returns the
        // same instance each time, so the caller drives the very network the hub holds.
        SocialSettings.Instance!.pageNetworks[platform] = () => network;
        SocialSettings.Instance.SetPlatform($"{platform}");
        return network;
    }

    sealed class EarlyReader : Component
    {
        protected override void OnCreated() => Assert.NotNull(SocialSettings.Instance);
    }
}
