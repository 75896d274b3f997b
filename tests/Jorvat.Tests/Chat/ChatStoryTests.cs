/*
 * Plays chat, friendship, clan and moderation through two game clients that share one test
 * backend, and checks what each player reads on screen. The first client made is account 1,
 * Tanker1 (`ann`), and the second is account 2, Tanker2 (`bob`), so the order of creation matters
 * to the names and numbers below. What one player does is looked for on the other's client after
 * the `Poll` steps. Clans are founded and joined on the web site, so `Browse` posts those forms
 * with the player's own session and then returns him to the game.
 */
using Jorvat.Game.Backend;
using Jorvat.Game.Battle;
using Jorvat.Game.Ui;
using Jorvat.Playtest;
using Jorvat.Server.Friends;
using Jorvat.Server.Players;
using Jorvat.Tests.Battle;
using Jorvat.Tests.Hud;
using Jorvat.Tests.Server;
using static Jorvat.Tests.Chat.ChatMoves;

namespace Jorvat.Tests.Chat;

/// <summary>Two players, by clicks alone.</summary>
public sealed class ChatStoryTests
{
    [Fact]
    public void Two_strangers_become_friends_and_talk_in_private()
    {
        using var rig = new BattleRig();
        var (ann, bob) = (rig.InHangar().OpenChat("tabCountry"), rig.InHangar().OpenChat("tabCountry"));
        Assert.Contains("Nobody has written", ann.Reads("ChatPanel"));
        ann.Say("Anyone for a ^cF00Fbattle?");
        // Lines come newest first and the date stands below the messages of its day. The markup in
        // the message arrives just as it was typed.
        Assert.Equal("Anyone for a ^cF00Fbattle?|10 March 2026", bob.Play(Poll).Lines());

        bob.Play("click btnSender").Fits().Play("click ChatMenu/PlayerInfo/Button until page PlayerInfo").Fits();
        Assert.Contains("You have asked Tanker1", bob.Play("click btnFriend").Answer());
        bob.Play("click btnClosePlayerInfo click tabFriends wait 0.2").Fits();
        // The number on the tab counts the waiting request. Once it is accepted, the chat button
        // must carry no mark either.
        Assert.Equal("Friends|1", ann.Play(Poll).Reads("tabFriends"));
        ann.Play("click tabFriends wait 0.2").Fits().Play("click btnAccept");
        Assert.Equal("You and Tanker2 are now friends.", ann.Answer());
        Assert.Equal("Chat", ann.Reads("btnChat"));

        // The asker learns of it without leaving the hangar, and a conversation that has not begun is not unread.
        Assert.Equal(("No messages yet. Say hello!", "Friends"), (bob.Play(Poll).Lines(), bob.Reads("tabFriends")));
        bob.Play("click btnOpenTalk wait 0.2").Say("Hello").Say("Are you there?");
        ann.OpenChat("tabFriends").Fits();
        // The list of friends shows just the last message of a conversation, so "Hello" is missing
        // here. Unread messages mark the tab with "!", where a request gave a number.
        Assert.Equal(("Are you there?", "Friends|!"), (ann.Lines(), ann.Reads("tabFriends")));

        ann.Play("click btnOpenTalk wait 0.2");
        // Thirteen hours carry the clock past midnight while both talks are open, so the answer
        // must start a new day, 11 March, above the two older messages.
        rig.Bed.Skip(TimeSpan.FromHours(13));
        ann.Say("Sorry, I fell asleep").Fits();
        const string Talk = "Sorry, I fell asleep|11 March 2026|Are you there?|Hello|10 March 2026";
        // While a conversation is open, the tab bears the partner's name in place of "Friends".
        Assert.Equal((Talk, Talk, "Tanker2"), (ann.Lines(), bob.Play(Poll).Lines(), ann.Reads("tabFriends")));
        Assert.Equal("Friends", bob.Play("click btnBack wait 0.2").Reads("tabFriends"));

        // Bob writes after Ann has closed her chat, so the message stays unread, and its mark has
        // to survive the restart of her client.
        bob.Play("click btnOpenTalk wait 0.2");
        ann.Play("click btnCloseChat");
        bob.Say("Good night");
        Assert.Equal("Chat|!", ann.Restart().Play("until shown btnTakeBonus go home").Fits().Reads("btnChat"));
        // Reading all clears the mark without opening the conversation.
        Assert.Equal("Friends", ann.OpenChat("tabFriends").Play("click btnReadAll wait 0.2").Reads("tabFriends"));
    }

    [Fact]
    public void A_clan_is_founded_joined_and_fights_as_one()
    {
        using var rig = new BattleRig();
        var (ann, bob) = (rig.InHangar().OpenChat("tabClan").Fits(), rig.InHangar().OpenChat("tabClan"));
        Browse(rig, ann.Play("click btnFindClan"), "myClan", "action=create&name=Стальные+ежи&emblem=ClanEmblem2");
        // The application names clan 1, which holds because Ann has just founded the first clan of
        // this rig. The two calls can't change places.
        Browse(rig, bob.Play("click btnFindClan"), "searchClans/Стальные ежи", "action=apply&clanId=1");

        Assert.StartsWith(
            "Your application to Стальные ежи is waiting",
            bob.Play("wait 1").Fits().Reads("lblChatJoinClan")
        );
        Assert.Equal("My clan: Стальные ежи|1", ann.Play($"{Poll} click tabClan wait 0.2").Fits().Reads("tabClan"));
        Assert.Equal("Tanker2 is now a member of your clan.", ann.Play("click btnAccept").Answer());
        Assert.Equal("Chat", ann.Reads("btnChat"));
        ann.OpenChat("tabClan").Say("Welcome, Tanker2");
        bob.Play($"{Poll} click tabClan wait 0.2").Say("Thanks!").Fits();
        Assert.Equal("Thanks!|Welcome, Tanker2|10 March 2026", ann.Play(Poll).Lines());
        // Clan talk must not leak into the country's tab, where nobody has written.
        Assert.Equal("", ann.Play("click tabCountry wait 0.2").Lines());

        ann.Play("click btnCloseChat wait 0.5");
        // The pattern fails for a missing button as well as for an inactive one, so either
        // satisfies the assertion.
        Assert.False(ann.Get(() => Stage.Find("btnCreateClan") is { IsActive: true }));
        ann.Play("battle 701 Deathmatch");
        bob.Play("click btnCloseChat battle 701 Deathmatch wait 2");
        // The two never became friends in this test. Sharing a clan alone must make both clients
        // treat the tanks as friends, even in a deathmatch.
        BattleRig.AssertAllSee(
            [ann, bob],
            true,
            () => StaticContainer.AreFriends(BattleRig.Tank(1), BattleRig.Tank(2))
        );
    }

    [Fact]
    public void A_rude_player_is_reported_banned_and_blacklisted()
    {
        using var rig = new BattleRig();
        var (ann, bob) = (rig.InHangar(), rig.InHangar());
        // The accounts are edited while both clients run. Ann restarts afterwards, so that her new
        // session starts with the moderator's privilege.
        rig.Bed.Backend.Edit(1, player => player.Privilege = Privilege.Moderator);
        rig.Bed.Backend.Edit(2, player => player.NickName = "^cF00FBob");
        ann.Restart().OpenChat("tabCountry").Say("Be nice");
        bob.OpenChat("tabCountry").Play("click btnSender");
        Assert.Equal("Player card|Add as friend|Mention|Report|Block", bob.Reads("ChatMenu"));
        bob.Play("click SendMessage/Button wait 0.1").Fits();
        // Mentioning puts the name into the draft, and a draft with nothing after the name can't
        // be sent.
        Assert.Equal(("Tanker1, ", false), (bob.Draft(), bob.CanPress("btnSendMessage")));
        // This sends Bob's line, which gives Ann a sender to click.
        bob.Play("type never hold Enter 0 wait 0.2");

        ann.Play($"{Poll} click btnSender").Fits().Play("click ChatComplaint/Button").Answer("btnYes");
        Assert.Equal("Your report on ^cF00FBob has been sent.", ann.Answer());
        ann.OpenChat("tabCountry").Play("click btnSender click ChatBan/Button").Answer("btnYes");
        Assert.StartsWith("^cF00FBob is banned", ann.Answer());

        Assert.StartsWith("A moderator has banned you", bob.Play(Poll).Fits().Answer());
        bob.OpenChat("tabCountry").Say("Let me").Play(Poll).Fits();
        // A refused message is not lost: its text goes back into the draft beside the notice.
        Assert.Equal(("Let me", "Not sent"), (bob.Draft(), bob.Reads("NotSent")));

        // A block that fails is not told.
        var database = rig.Bed.Backend.Database;
        // With a friendship in place, blocking involves removing the friend as well as adding to
        // the blacklist. The filter below loses both requests.
        database.Transact(() => database.SetStatus(1, 2, FriendStatus.Accepted, rig.Bed.Backend.Now));
        ann.Restart().OpenChat("tabCountry").Web.LosesRequest = path =>
            path.Contains("removeFriend") || path.Contains("blacklist/add");
        ann.Play("click btnSender click Blacklist/Button").Answer("btnYes");
        Assert.False(ann.Play("wait 1").Get(() => MessageBox.IsShown));
        ann.Web.LosesRequest = _ => false;

        ann.OpenChat("tabCountry").Play("click btnSender click Blacklist/Button").Answer("btnYes");
        Assert.Equal("You have blocked ^cF00FBob.", ann.Answer());
        // Bob's line is gone from Ann's chat and stays away after a restart, so the block outlives
        // the session.
        Assert.Equal("Be nice|10 March 2026", ann.Restart().OpenChat("tabCountry").Lines());
    }

    [Fact]
    public void A_fast_writer_loses_no_letter_and_needs_no_click()
    {
        using var rig = new BattleRig();
        var ann = rig.InHangar().OpenChat("tabCountry").Play("type Hell wait 0.1");

        // The last letter and both halves of the Enter press are queued in one go, with no step
        // between them. The message must still be "Hello" and not "Hell".
        ann.Do(() =>
        {
            InputQueue.Type("o");
            InputQueue.SetKey(Key.Enter, down: true);
            InputQueue.SetKey(Key.Enter, down: false);
        });
        // No click comes before "again", so the input field must have kept the focus after
        // sending.
        ann.Play("wait 0.5 type again hold Enter 0 wait 0.5");

        Assert.Equal(("again|Hello|10 March 2026", ""), (ann.Lines(), ann.Draft()));
    }

    /// <summary>Posts a form of the site that the game has opened, and comes back to the game.</summary>
    static void Browse(BattleRig rig, GameClient player, string page, string form)
    {
        // The last page that the game opened gives the address, so the player must have clicked a
        // button that opens one before this is called.
        using var http = new HttpClient(rig.Bed.Backend.CreateHandler()) { BaseAddress = player.OpenedPages[^1] };
        var browser = new Browser(http);
        browser.Open("/public/profile/myClan", new(http) { Token = player.Get(() => Manager.SessionToken) });
        Assert.DoesNotContain("role=\"alert\"", browser.Send($"/public/profile/{page}", form));
        // The wait between losing and regaining focus lets the game run while it is in the
        // background, so that it can notice the player's return.
        player.Do(() => ((HeadlessWindow)App.Host.Window).HasFocus = false);
        player.Play("wait 0.2").Do(() => ((HeadlessWindow)App.Host.Window).HasFocus = true);
    }
}
