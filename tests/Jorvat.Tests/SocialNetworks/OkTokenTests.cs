using Jorvat.Game.Platform;
using Jorvat.Game.SocialNetworks;
using Jorvat.Playtest;

namespace Jorvat.Tests.SocialNetworks;

/// <summary>What the practice network never does: let a token expire, or withhold a permission.</summary>
public class OkTokenTests
{
    [Fact]
    public void A_player_is_asked_to_renew_his_token_in_the_hangar_only_and_not_for_ever()
    {
        using var bed = new Testbed();
        var client = bed.Join().Play("until page MainMenu");
        client.Do(() => SocialSettings.Instance!.SceneObject.Add(new OkMobile(StingySdk.Instance)));
        client.Play("wait 1 battle 701 Team");
        // The earliest date makes the token expired at once. The SDK does not move it after a
        // refresh, so it stays expired for the rest of the test.
        client.Do(() => StingySdk.Instance.AccessTokenExpiresAt = DateTime.MinValue);
        client.Play("wait 1");
        Assert.Equal(0, client.Get(() => StingySdk.Instance.Refusals));
        // While the silent refresh works, it is used even in battle; turning it off again below
        // leaves asking the player as the only way.
        client.Do(() => StingySdk.Instance.IsRefreshTokenValid = true);
        client.Play("wait 1");
        Assert.Contains("refresh", client.Get(() => StingySdk.Instance.Methods.ToArray()));
        client.Do(() => StingySdk.Instance.IsRefreshTokenValid = false);

        client.Play("go home wait 60");
        List<int> refusals = [];
        // The skip belongs to the loop's step, so the first reading precedes it. The player is
        // asked once, again after 61 more seconds, and then no more: 1, 2, 2.
        for (var minute = 0; minute < 3; minute++, bed.Skip(TimeSpan.FromSeconds(61)))
            refusals.Add(client.Play("wait 0.5").Get(() => StingySdk.Instance.Refusals));
        Assert.Equal([1, 2, 2], refusals);
    }

    [Fact]
    public void A_kept_token_that_has_expired_is_refreshed_without_asking_the_player() =>
        Isolated.Run(() =>
        {
            StingySdk sdk = new() { AccessTokenExpiresAt = DateTime.MinValue, IsRefreshTokenValid = true };
            var ok = SceneObject.Create("OK").Add(new OkMobile(sdk));
            Isolated.Tick(10);
            // The refresh has to be the first call, ahead of any request that would use the
            // expired token.
            Assert.Equal(("refresh", 0, "7"), (sdk.Methods[0], sdk.Refusals, ok.Uid()));
        });

    [Fact]
    public void Without_the_permission_there_are_no_friends_no_group_and_no_post() =>
        Isolated.Run(() =>
        {
            var ok = SceneObject.Create("OK").Add(new OkMobile(StingySdk.Instance));
            List<string> events = [];
            // Subscribed before the ticks, during which both events are raised.
            ok.InitializationFinished += (_, state) => events.Add($"{state}");
            ok.LoginSucceed += service => events.Add(service.Uid());
            Isolated.Tick(10);
            // Neither call may reach its dialog, because the SDK fails the test when one opens;
            // the post must still answer False.
            ok.InviteFriend();
            ok.Post("Won", new Texture(8, 8), posted => events.Add($"{posted}"));

            Assert.Equal(["Success", "7", "False"], events);
            Assert.Equal(["users.hasAppPermission", "sdk.reportStats"], StingySdk.Instance.Methods.Distinct());
        });

    /// <summary>Keeps a log-in from an earlier run, and refuses everything else.</summary>
    sealed class StingySdk : IOkSdk
    {
        /// <summary>
        /// Static, so that code run inside the client can reach the same object that OkMobile was
        /// given.
        /// </summary>
        public static readonly StingySdk Instance = new();

        public string Site => "https://example.org";
        public string AppId => "1";
        public bool IsInitialized => true;
        public bool IsLoggedIn => true;
        public DateTime AccessTokenExpiresAt { get; set; } = DateTime.MaxValue;
        public bool IsRefreshTokenValid { get; set; }
        public int Refusals { get; private set; }
        public List<string> Methods { get; } = [];

        /// <summary>
        /// Answers before it returns, as do the methods below that take a done.
        /// </summary>
        public void Init(Action<bool> done) => done(true);

        public void Authorize(Action<bool> done) => done(false);

        public void Logout() { }

        public void RefreshAccessToken(Action<bool> done)
        {
            Methods.Add("refresh");
            done(IsRefreshTokenValid);
        }

        public void RefreshOAuth(Action<bool> done)
        {
            // Counts each time the player would be asked, and refuses, so the service never gets a
            // new token this way.
            Refusals++;
            done(false);
        }

        public void GetCurrentUser(Action<OkUser?> done) => done(new("7", "Ann", "Lee", ""));

        public void Api(string method, (string Name, string Value)[] arguments, Action<string?> done)
        {
            Methods.Add(method);
            // The same text answers whatever is asked; for the permission it means that it was not
            // granted.
            done("false");
        }

        public void OpenPage(string path) { }

        public void OpenInviteDialog(Action onResult, Action onClosed, string message) => Assert.Fail(message);

        public void OpenPublishDialog(Action onResult, Action onClosed, OkMedia[] media) => Assert.Fail("Published");
    }
}
