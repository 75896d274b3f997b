/*
 * Follows friendship between two players through the result table, the player card and the context
 * menu. Players are numbered as they join, so ann is 1 and bob is 2, and each has a client on one
 * shared backend. Open shows a card and Buttons tells which of its two friend buttons can be
 * pressed; the tests act on one client and then compare the buttons, the messages and
 * FriendsManager, sometimes on the other client as well.
 */
using Jorvat.Game.Chat;
using Jorvat.Game.Hangar;
using Jorvat.Game.SocialNetworks;
using Jorvat.Game.Ui;
using Jorvat.Playtest;
using Jorvat.Scenes.Ui;
using Jorvat.Tests.Battle;
using Jorvat.Tests.Hud;
using Jorvat.Tests.Scenes;

namespace Jorvat.Tests.SocialNetworks;

public sealed class PlayerCardTests
{
    [Fact]
    public void A_friend_is_asked_from_the_result_table_and_removed_on_his_card()
    {
        using var rig = new BattleRig();
        var (ann, bob) = rig.Duel();
        // During the battle there is no table, hence no button yet.
        Assert.False(ann.CanPress("btnAddToFriends"));
        rig.PlayOut(ann);

        ann.Play("wait 1 click btnAddToFriends until MessageBox.IsShown");
        Assert.Contains("Tanker2", ann.Get(() => MessageBox.Instance!.textMesh.Text));
        Assert.False(ann.Play("click btnOk wait 0.5").CanPress("btnAddToFriends"));
        // Asking alone makes an entry that is only pending; it becomes a friendship when bob
        // answers.
        Assert.Equal(FriendStatus.STATUS_PENDING, ann.Get(() => FriendsManager.Friends[2].Status));

        // The same button accepts here, since ann asked first, so the message speaks of friends at
        // once.
        bob.Play("until shown btnEnd wait 1 click btnAddToFriends until MessageBox.IsShown");
        Assert.Equal("You and Tanker1 are now friends.", bob.Get(() => MessageBox.Instance!.textMesh.Text));
        // One Escape closes just the message and leaves the table in place; it takes another to go
        // to the hangar.
        Assert.True(bob.Play("hold Escape 0.1 wait 0.5").CanPress("btnEnd"));
        bob.Play("hold Escape 0.1 until scene Hangar");

        Open(ann.Play("go home"), 2);
        Assert.True(ann.Get(() => FriendsManager.CheckIfAlreadyFriends(2)));
        Assert.Equal((false, true), Buttons(ann));
        // Plants a setting of the chat with bob, which unfriending has to delete together with the
        // entry.
        ann.Do(() => SettingsStore.SetInt("ChatWith2(Tanker2)", 5));
        ann.Play("click btnUnfriend wait 0.5");
        Assert.Equal((true, false), Buttons(ann));
        Assert.False(ann.Get(() => FriendsManager.Friends.ContainsKey(2) || SettingsStore.Has("ChatWith2(Tanker2)")));
    }

    /// <summary>
    /// The status and country are expected in the language of the viewer, ann, though the country
    /// follows from bob's own locale, pt-BR.
    /// </summary>
    [Theory]
    [InlineData("en-US", "Online|Brazil"), InlineData("ru-RU", "В сети|Бразилия")]
    public void A_full_card_fits_every_screen(string locale, string statusAndCountry)
    {
        using var bed = new Testbed();
        var ann = bed.Join(new() { Locale = locale }).Play("until page MainMenu");
        bed.Join(new() { Locale = "pt-BR" }).Play("until page MainMenu");
        // Fills the card before it is opened, with long numbers, VIP status and every vehicle, so
        // that the check of the layout meets a crowded card.
        bed.Backend.Edit(
            2,
            player =>
            {
                player.Experience = 1500;
                player.Region = "Minas Gerais";
                player.VipUntil = int.MaxValue;
                player.ClientData["OverallBattleStatisticsJson"] = """{"TotalMileage":123456789,"TotalFrags":7}""";
                foreach (var id in ann.Get(() => VehiclePool.Instance!.Items.Select(tank => tank.id).ToArray()))
                    player.GiveVehicle(id);
            }
        );

        var database = bed.Backend.Database;
        database.AddMember(database.AddClan("Стальные ежи", "", "ClanEmblem3"), 2);

        // The nickname looks like markup and must come out in full as plain text.
        Open(ann, 2, "^cF00FBob");

        Assert.Equal(
            $"^cF00FBob|4|{statusAndCountry}|Minas Gerais|7",
            ann.Get(() =>
                PlayerInfo.Instance is { } card
                    ? $"{card.nicknameValueLabel.PlainText}|{card.levelValueLabel.Text[0]}|{card.statusValueLabel.Text}|"
                        + $"{card.countryValueLabel.Text}|{card.regionValueLabel.Text}|{card.fragsValueLabel.Text}"
                    : ""
            )
        );
        Assert.Empty(ScreenChecks.AtEverySize(ann));
        ann.Play("click btnClanInfo click btnClosePlayerInfo until page MainMenu");
        // The clan's name is escaped in the address and has to be unescaped to compare its
        // Cyrillic letters and blank.
        Assert.EndsWith("/Стальные ежи", Uri.UnescapeDataString(Assert.Single(ann.OpenedPages).AbsolutePath));
        Open(ann, 1);
        // On her own card a player can neither befriend nor unfriend.
        Assert.Equal((false, false), Buttons(ann));
    }

    [Fact]
    public void After_a_failed_load_the_buttons_still_mean_the_player_on_the_card()
    {
        using var bed = new Testbed();
        var ann = bed.Join().Play("until page MainMenu");
        bed.Join().Play("until page MainMenu");
        Open(ann, 2);
        // Holding the answer back lets the second click fall while the first request is still
        // under way. Only one message may follow, so none is left after the first OK.
        var answer = ann.Web.Hold("/player/addFriend");
        ann.Play("click btnFriend click btnFriend wait 0.5");
        answer.Release();
        ann.Play("until MessageBox.IsShown click btnOk wait 0.5");
        Assert.False(ann.Get(() => MessageBox.IsShown));

        // Nobody has the id 99, so the load fails while bob's card is open. The next click must
        // still remove bob, which leaves just ann's own entry, 1.
        ann.Do(() => PlayerInfo.Instance!.Show(99, "Nobody"));
        ann.Play("until MessageBox.IsShown click btnOk click btnUnfriend wait 0.5");

        Assert.Equal([1], ann.Get(() => FriendsManager.Friends.Keys.ToArray()));
    }

    [Fact]
    public void Asking_somebody_who_asked_first_accepts_him_once_the_backend_agrees()
    {
        using var bed = new Testbed();
        var ann = bed.Join().Play("until page MainMenu");
        var bob = bed.Join().Play("until page MainMenu");
        Open(bob, 1);
        bob.Play("click btnFriend until MessageBox.IsShown");
        // The restart fetches bob's request; the accepting below depends on it having arrived.
        ann.Restart().Play("until page MainMenu").Until(() => ChatController.CheckRequest(2), 10);
        Open(ann, 2);
        // Leaves only the requests of the two attempts for the count at the end.
        ann.Web.Calls.Clear();

        ann.Web.LosesRequest = path => path == "/player/acceptFriend";
        // When the request is lost, the card must keep offering to add him, so that the second
        // attempt is possible.
        Assert.Equal((ann.Get(() => Localizer.GetText("lblRequestToAddAsFriendFailed")), (true, false)), Ask());
        ann.Web.LosesRequest = _ => false;
        Assert.Equal(("You and Bob are now friends.", (false, true)), Ask());
        // The chat's own requests are left out. What remains shows that no new friend request was
        // sent in place of the acceptance.
        Assert.Equal(["/player/acceptFriend"], ann.Web.Calls.Where(path => !path.StartsWith("/chat")));

        (string Message, (bool Friend, bool Unfriend) Buttons) Ask() =>
            (
                ann.Play("click btnFriend until MessageBox.IsShown").Get(() => MessageBox.Instance!.textMesh.Text),
                Buttons(ann.Play("click btnOk wait 0.2"))
            );
    }

    [Fact]
    public void The_menus_friend_item_does_what_it_says_and_stays_on_screen()
    {
        using var bed = new Testbed();
        var ann = bed.Join().Play("until page MainMenu");
        ann.Do(() =>
        {
            var menu = Kit.PlayerMenu(
                "TestMenu",
                Kit.MenuItem("PlayerInfo", "lblPlayerInfo", "icon_user"),
                Kit.MenuItem(PlayerContextMenu.MessageItem, "lblSendMessage", "icon_message"),
                Kit.FriendMenuItem()
            );
            // The tag records which of the two events the click raised.
            menu.OnAddToFriends += _ => menu.SceneObject.Tag = "added";
            menu.OnRemoveFromFriends += _ => menu.SceneObject.Tag = "removed";
            menu.SceneObject.With(new MenuBehaviour { contextMenu = menu }).Spawn(UiCamera.Current!.SceneObject);
        });

        foreach (
            var (isFriend, caption, done) in new[]
            {
                (true, "Remove from friends", "removed"),
                (false, "Add as friend", "added"),
            }
        )
        {
            // Puts the pointer 5 pixels from the right edge, where a menu opened at it would stick
            // out. The wait lets the move take effect before the menu opens.
            ann.Do(() => InputQueue.MoveMouse(new(Screen.Width - 5, 5)));
            ann.Play("wait 0.1");
            OpenMenu(ann, isFriend);
            ann.Play("wait 0.1 click TestMenu/AddRemoveFriends");
            // The item for messages has a caption only for a friend.
            Assert.Equal(
                (caption, isFriend),
                (ann.Reads("TestMenu/AddRemoveFriends"), ann.Reads("TestMenu/SendMessage") != "")
            );
            Assert.Equal(done, ann.Get(() => Stage.Find("TestMenu")!.Tag));
        }

        static void OpenMenu(GameClient client, bool isFriend) =>
            client.Do(() =>
            {
                var menu = Stage.Find("TestMenu")!.Require<PlayerContextMenu>();
                FriendsManager.IsAlreadyFriends(new() { Id = 2 }, menu);
                // Comes after the friends check, so that the case's own value has the last word on
                // the label.
                menu.SetAddRemoveFriendsLabel(isFriend);
                menu.SceneObject.Require<MenuBehaviour>().ShowContextMenu(menu.menuItems[0].uiItem, null);
            });
    }

    /// <summary>
    /// Shows the card directly, without a click in some list, and waits for its data. The name is
    /// passed on as given and need not be the player's.
    /// </summary>
    static void Open(GameClient client, int playerId, string name = "Bob")
    {
        client.Do(() => PlayerInfo.Instance!.Show(playerId, name));
        client.Play("until page PlayerInfo wait 0.5");
    }

    /// <summary>
    /// A stranger gives (true, false), a friend (false, true), and the player's own card (false,
    /// false).
    /// </summary>
    static (bool Friend, bool Unfriend) Buttons(GameClient client) =>
        (client.CanPress("btnFriend"), client.CanPress("btnUnfriend"));
}
