using System.Net;
using System.Text.Json.Nodes;
using Dapper;
using Jorvat.Playtest;
using Jorvat.Server;
using Jorvat.Server.Practice;
using Microsoft.Data.Sqlite;

namespace Jorvat.Tests.Server;

public class PracticeNetworkTests
{
    [Fact]
    public void The_network_is_closed_unless_it_is_asked_for()
    {
        using var rig = new BackendRig();
        rig.Refused("/practice/login", ("network", "vk"));
        rig.Refused("/upload/screenshot", ("image", Convert.ToBase64String(Jpeg(100))));
        Assert.Equal(HttpStatusCode.NotFound, Get(rig, "/practice/vk/wall").StatusCode);
        Assert.Equal(HttpStatusCode.NotFound, Upload(rig.Http, rig.Client.Token, Jpeg(100)).StatusCode);
    }

    [Fact]
    public void Only_a_players_own_uid_is_linked_and_only_the_first_link_pays()
    {
        using var rig = new BackendRig(practiceNetworks: true);
        var other = Newcomer(rig);
        var (mine, onOk, theirs) = (LogIn(rig.Client, "vk").Uid, LogIn(rig.Client, "ok").Uid, LogIn(other, "vk").Uid);
        Assert.Equal(mine, LogIn(rig.Client, "vk").Uid);

        foreach (var forged in (string[])[theirs, onOk, "1", "x"])
            Assert.Equal(
                (0, 0),
                rig.Gain(() => Assert.Equal(rig.Client.Id, (int)Save(rig, "vkontakte", forged)["playerId"]!))
            );
        Assert.Null(rig.Call("/statistics/friends")["stats"]![0]!["vkontakte"]);

        Assert.Equal(
            (0, 7),
            rig.Gain(() => Assert.True((bool)Save(rig, "vkontakte", mine)["data"]!["IsSocialActivated"]!))
        );
        Assert.Equal((0, 0), rig.Gain(() => Save(rig, "vkontakte", mine)));
        Assert.Equal((0, 0), rig.Gain(() => Save(rig, "odnoklassniki", onOk)));
        Assert.Equal(mine, (string?)rig.Call("/statistics/friends")["stats"]![0]!["vkontakte"]);
    }

    [Fact]
    public void The_activity_bonus_goes_once_to_a_member_of_the_group()
    {
        using var rig = new BackendRig(practiceNetworks: true);
        var (uid, token) = LogIn(rig.Client, "fb");
        (string, object)[] joined = [("action", "joined"), ("facebook", uid)];
        rig.Refused("/player/socialActivity", ("action", "danced"));
        Assert.Equal((0, 0), rig.Gain("/player/socialActivity", joined));
        Assert.Empty(Ask(rig, $"fb/me/likes/103?access_token={token}")["data"]!.AsArray());

        var browser = new Browser(rig.Http);
        Assert.DoesNotContain("Join</button>", browser.Open("/practice/fb/103"));
        Assert.Contains("Join</button>", browser.Open("/practice/fb/103", rig.Client));
        Assert.Contains("You are a member", browser.Send("/practice/fb/join/103", ""));
        Assert.Single(Ask(rig, $"fb/me/likes/103?access_token={token}")["data"]!.AsArray());
        Assert.Equal((0, 50), rig.Gain("/player/socialActivity", joined));
        Assert.Equal((0, 0), rig.Gain("/player/socialActivity", joined));
        Assert.Equal("[\"joined\"]", rig.Client.LoadProfile()["SocialActivity"]!.ToJsonString());
    }

    [Fact]
    public void Claimed_friends_count_only_where_the_network_holds_the_pair()
    {
        using var folder = new ScratchFolder();
        using var rig = new BackendRig(folder: folder.Path, practiceNetworks: true);
        var (friend, stranger) = (Newcomer(rig), Newcomer(rig));
        string[] uids = [.. new[] { rig.Client, friend, stranger }.Select(client => LogIn(client, "vk").Uid)];
        using (var file = new SqliteConnection($"Data Source={folder.Path}/jorvat.db;Pooling=false"))
            file.Execute($"INSERT INTO practice_friends VALUES ({uids[1]}, {uids[0]})");

        Assert.Equal([rig.Client.Id, friend.Id], Listed(uids[0], "vkontakte"));
        Assert.Equal([rig.Client.Id], Listed(uids[0], "facebook"));
        Assert.Equal([rig.Client.Id], Listed(uids[1], "vkontakte"));

        // Whom the list shows as a friend, the chat lists too and lets him write to.
        (string, object)[] claims = [("friends", uids), ("social", "vkontakte"), ("vkontakte", uids[0])];
        rig.Refused("/chat/setFriendMessage", [("playerId", stranger.Id), ("message", "Hello"), .. claims]);
        rig.Call("/chat/setFriendMessage", [("playerId", friend.Id), ("message", "Hello"), .. claims]);
        var (id, talk) = rig.Call("/chat/getFriendsMessages", claims)["messages"]!.AsObject().Single();
        Assert.Equal(($"{friend.Id}", "Hello"), (id, (string?)talk!["messages"]![0]!["message"]));

        IEnumerable<int> Listed(string claimed, string social) =>
            rig.Call("/statistics/friends", ("friends", uids), ("social", social), ("vkontakte", claimed))["stats"]!
                .AsArray()
                .Select(entry => (int)entry!["id"]!)
                .Order();
    }

    [Fact]
    public void A_token_serves_one_network_until_its_user_logs_out()
    {
        using var rig = new BackendRig(practiceNetworks: true);
        var (uid, token) = LogIn(rig.Client, "ok");
        Assert.Equal(uid, (string?)Ask(rig, $"ok/method/users.getCurrentUser?access_token={token}")["uid"]);
        Assert.Equal(5, (int)Ask(rig, $"fb/me?access_token={token}")["error"]!["error_code"]!);
        Ask(rig, $"ok/logout?access_token={token}");
        Assert.Equal(5, (int)Ask(rig, $"ok/method/friends.get?access_token={token}")["error"]!["error_code"]!);
    }

    [Theory]
    [InlineData(true), InlineData(false)]
    public void A_token_ends_with_a_ban_or_a_new_password(bool isBanned)
    {
        using var rig = new BackendRig(practiceNetworks: true);
        var me = $"fb/me?access_token={LogIn(rig.Client, "fb").Token}";
        Assert.Null(Ask(rig, me)["error"]);
        if (isBanned)
            rig.Edit(player => player.IsBanned = true);
        else
            rig.Backend.Database.SignOutEverywhere(rig.Client.Id, exceptToken: "");
        Assert.Equal(5, (int)Ask(rig, me)["error"]!["error_code"]!);
    }

    [Fact]
    public void A_friend_who_is_named_many_times_is_looked_up_once()
    {
        using var rig = new BackendRig(practiceNetworks: true);
        var invite = $"/practice/ok/invite?access_token={LogIn(rig.Client, "ok").Token}";
        Assert.Equal("""{"to":[1,2]}""", Text(rig.Client.Post(invite, "to=1,2,1,1,2", null)));
    }

    [Fact]
    public void New_players_cannot_fill_the_disk_with_pictures()
    {
        using var rig = new BackendRig(practiceNetworks: true);
        var database = rig.Backend.Database;
        var pictures = Enumerable
            .Range(1, PictureUploads.KeptInAll + 1)
            .Select(player => PictureUploads.Keep(database, player, Jpeg(10)))
            .ToList();
        Assert.Equal(pictures[..1], pictures.Where(picture => database.ReadPicture(picture.Key) == null));
    }

    [Fact]
    public void An_avatars_address_leads_to_a_picture_of_its_own()
    {
        using var rig = new BackendRig(practiceNetworks: true);
        var uid = LogIn(rig.Client, "vk").Uid;
        byte[] Avatar(string user) => Bytes(Get(rig, Text(Get(rig, $"/billing/vk/avatar/{user}"))));
        Assert.Equal("PNG"u8, Avatar(uid).AsSpan(1, 3));
        Assert.NotEqual(Avatar(uid), Avatar("1"));
        Assert.Equal(HttpStatusCode.NotFound, Get(rig, $"/billing/ok/avatar/{uid}").StatusCode);
    }

    [Fact]
    public void Uploads_over_HTTP_need_a_session_and_are_bounded_in_size_and_number()
    {
        using var server = JorvatServer.Start(new() { PracticeNetworks = true });
        using var http = new HttpClient { BaseAddress = server.Address };
        http.DefaultRequestHeaders.ExpectContinue = true;
        var client = new WireClient(http);
        client.LoadOptions();
        string Uploaded(byte[] file) => (string)JsonNode.Parse(Text(Upload(http, client.Token, file)))!["url"]!;
        HttpResponseMessage Fetch(string url) => http.Send(new(HttpMethod.Get, url));

        var screenshot = Jpeg(3 * GameBackend.MaxBody);
        var first = Uploaded(screenshot);
        Assert.Equal(screenshot, Bytes(Fetch(first)));
        Assert.Equal(
            screenshot,
            Bytes(
                Fetch((string)client.Call("/upload/screenshot", ("image", Convert.ToBase64String(screenshot)))["url"]!)
            )
        );

        Assert.Equal(HttpStatusCode.Forbidden, Upload(http, "forged", Jpeg(100)).StatusCode);
        Assert.Equal(
            HttpStatusCode.RequestEntityTooLarge,
            Upload(http, client.Token, Jpeg(PictureUploads.MaxBody)).StatusCode
        );
        Assert.Null(Uploaded(Jpeg(PictureUploads.MaxPicture + 1)));
        Assert.Null(Uploaded("<script>"u8.ToArray()));
        Assert.Contains("error_code", Text(client.Post("/upload/fb", "--cut\r\nContent-Dispo", null)));

        for (var count = 0; count < PictureUploads.KeptPerPlayer; count++)
            Uploaded(Jpeg(100));
        Assert.Equal(HttpStatusCode.NotFound, Fetch(first).StatusCode);
    }

    [Fact]
    public void The_wall_shows_a_post_as_text_and_only_with_its_authors_picture()
    {
        using var rig = new BackendRig(practiceNetworks: true);
        var other = Newcomer(rig);
        var token = LogIn(rig.Client, "fb").Token;
        string[] links =
        [
            .. new[] { rig.Client, other }.Select(client =>
                (string)JsonNode.Parse(Text(Upload(rig.Http, client.Token, Jpeg(100))))!["url"]!
            ),
        ];
        foreach (var link in links)
            Post(
                rig.Http,
                $"/practice/fb/publish?access_token={token}",
                new MultipartForm().Add("text", "<b>Won</b>").Add("link", link)
            );

        var wall = Text(Get(rig, "/practice/fb/wall"));
        Assert.Contains("&lt;b&gt;Won", wall);
        Assert.Contains(new Uri(links[0]).AbsolutePath, wall);
        Assert.DoesNotContain(new Uri(links[1]).AbsolutePath, wall);
        Assert.DoesNotContain("Won", Text(Get(rig, "/practice/ok/wall")));
    }

    static WireClient Newcomer(BackendRig rig)
    {
        var client = new WireClient(rig.Http);
        client.LoadOptions();
        return client;
    }

    static (string Uid, string Token) LogIn(WireClient client, string network)
    {
        var answer = client.Call("/practice/login", ("network", network));
        return ($"{answer["uid"]}", (string)answer["access_token"]!);
    }

    static JsonNode Save(BackendRig rig, string network, string uid) =>
        rig.Call("/player/save", ("data", "{}"), ("timestamp", 1), ("lastTimestamp", 0), ("reload", 1), (network, uid))[
            "profile"
        ]!;

    static byte[] Jpeg(int length) => [0xFF, 0xD8, 0xFF, .. new byte[length - 3]];

    static HttpResponseMessage Upload(HttpClient http, string token, byte[] file) =>
        Post(http, "/upload/fb", new MultipartForm().Add("token", token).AddFile("image", "a.jpg", "image/jpeg", file));

    static HttpResponseMessage Post(HttpClient http, string path, MultipartForm form) =>
        http.Send(new(HttpMethod.Post, path) { Content = new ByteArrayContent(form.ToBytes()) });

    static HttpResponseMessage Get(BackendRig rig, string url) => rig.Http.Send(new(HttpMethod.Get, url));

    static JsonNode Ask(BackendRig rig, string path) =>
        JsonNode.Parse(Text(rig.Client.Post($"/practice/{path}", "", null)))!;

    static byte[] Bytes(HttpResponseMessage answer) => answer.Content.ReadAsByteArrayAsync().Result;

    static string Text(HttpResponseMessage answer) => System.Text.Encoding.UTF8.GetString(Bytes(answer));
}
