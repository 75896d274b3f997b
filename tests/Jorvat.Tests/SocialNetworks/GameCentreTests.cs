/*
 * Checks two platform helpers against scripted partners. The purchase test signs a player in,
 * reports a purchase and counts the profile saves that follow; the pool test feeds callback texts
 * in by hand while a scripted page answers a download. Time moves by calls to Isolated.Tick, with
 * 60 ticks counted as one second.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Platform;
using Jorvat.Game.SocialNetworks;
using Jorvat.Spares.SocialNetworks;
using Jorvat.Tests.Backend;

namespace Jorvat.Tests.SocialNetworks;

public class GameCentreTests
{
    [Theory]
    [InlineData(false, "0 1 2 2 2 3 3 3 4 4 4 4"), InlineData(true, "0 0 0 0 0 0 0 0 0 0 0 0")]
    public void After_a_purchase_the_profile_is_asked_for_ever_more_slowly_unless_a_battle_begins(
        bool wentToBattle,
        string savesBySecond
    ) =>
        ScriptedBackend.Run(() =>
        {
            var rig = new ScriptedBackend(tuning =>
                tuning["options"]!["MailruGC"] = System.Text.Json.Nodes.JsonNode.Parse(
                    """{"countOfCycles":2,"countOfTryInCycle":2,"waitingTimeInCycle":1.2,"multipleRatio":2.5}"""
                )
            );
            SceneObject.Create("Routines").Add<RoutineHelper>();
            // Must be set before the sign-in, whose save already has to carry this user id.
            GameData.GameCentre = SceneObject.Create("Centre").Add(new MailRuUserData { userId = "7" });
            var first = Assert.Single(rig.SignIn().Calls("/player/save"));
            Assert.Equal(("7", "", "RUB"), (first["mailruGCId"], first["mailruGCOTP"], first["currency"]));

            GameData.GameCentre.OnSuccessPurchase();
            if (wentToBattle)
                Dispatcher.Send(EventId.WentToBattle);
            Isolated.Tick(120);
            Assert.Equal("Info: Thanks!", ScriptedBackend.TakeBox());
            // The waits run from the taking of the box: 1.2 s twice, then 1.2 * 2.5 = 3 s twice.
            // Requests thus fall at 1.2, 2.4, 5.4 and 8.4 s, and the count rises in seconds 2, 3,
            // 6 and 9 up to 2 * 2 = 4. The sign-in's own save is subtracted.
            var saves = Enumerable
                .Range(0, 12)
                .Select(_ =>
                {
                    Isolated.Tick(60);
                    return rig.Calls("/player/save").Length - 1;
                });
            Assert.Equal(savesBySecond, string.Join(' ', saves));
        });

    [Fact]
    public void The_pool_reuses_what_was_answered_and_survives_what_it_does_not_know() =>
        Isolated.Run(() =>
        {
            var pool = CallbackPool.instance;
            pool.initPoolSize = 1;
            WebTools.Page = new ScriptedPage { Answers = { ["download ['face']"] = ["'bytes'"] } };
            SceneObject.Create("Avatars").Add<WebAvatarDownloader>();
            List<object?> answers = [];

            // A listener that lets go, and whose callback at once serves the next call.
            var listener = pool.getCallback(CallbackType.PERMANENT);
            // The release has to come first: the pool holds one callback, and the download can
            // reuse it only once it is free. The size of 1 checked below shows that the pool did
            // not grow.
            listener.action = (_, own) =>
            {
                pool.releasePermanentCallback(own);
                WebAvatarDownloader.Download("face", (answer, _) => answers.Add(answer));
            };
            foreach (var text in (string[])["?", """{"id":99}""", $$"""{"id":{{listener.id}}}"""])
                pool.callbackHandler(text);
            Isolated.Tick(2);

            Assert.Equal(["bytes"], answers);
            Assert.Same(listener, pool.getCallback(CallbackType.DISPOSABLE));
            Assert.Equal((1, null), (pool.currentPoolSize, listener.action));
        });
}
