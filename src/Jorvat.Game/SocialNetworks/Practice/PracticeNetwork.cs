using Jorvat.Game.Backend;
using Jorvat.Game.Data;

namespace Jorvat.Game.SocialNetworks;

/// <summary>
/// The game's end of the practice network, which stands in for a social network. Whatever takes a callback calls it
/// exactly once, later, on the main thread.
/// </summary>
public sealed class PracticeNetwork(string name, string title, string picture)
{
    /// <summary>Seconds after which a silent network has failed. An upload gets longer.</summary>
    public const float TimeLimit = 20;

    public static readonly PracticeNetwork Vk = new("vk", "VK", "linkPanelvk");
    public static readonly PracticeNetwork Ok = new("ok", "OK", "linkPanelok");
    public static readonly PracticeNetwork Facebook = new("fb", "Facebook", "linkPanelfb");

    public string Title => title;
    public string Picture => picture;
    public NetworkSettings Settings => ClientSettings.Current.Network(name);
    public PracticeLogin? Login => PracticeLogin.Stored is { } login && login.Network == name ? login : null;

    /// <summary>Answers false when the player declines, and after telling him of a failure.</summary>
    public void LogIn(Action<bool> done) =>
        PracticeDialog.Open(this).AskToLogIn(() => RequestLogin(done), () => done(false));

    public void LogOut()
    {
        if (Login is null)
            return;
        Call("logout", null, _ => { });
        PracticeLogin.Stored = null;
    }

    /// <summary>Posts a form in the player's name. The path may have a query.</summary>
    public void Call(string path, RequestForm? form, Action<PracticeAnswer> done)
    {
        var call = EngineWebRequestWrapper.PostRequest(AddressOf(path), form ?? new RequestForm());
        call.TimeLimit = TimeLimit;
        RoutineHelper.Start(Exchange(call, done));
    }

    /// <summary>Opens a page of the network in the browser, where it knows the player as the server's other pages do.</summary>
    public void OpenPage(string path) => Manager.OpenSignedIn($"{Settings.Endpoint}/{path}");

    /// <summary>Answers with the uids that were invited: none when the player declines, or after telling him of a failure.</summary>
    public void Invite(string message, Action<List<string>> done) =>
        Call(
            "invitable",
            null,
            answer =>
            {
                var friends = answer.Prefs.ValueObjectList("/").ConvertAll(friend => new JsonPrefs(friend));
                if (friends.Count == 0)
                    Fail(answer, () => done([]));
                else
                    PracticeDialog
                        .Open(this)
                        .AskToInvite(
                            message,
                            friends.Select(friend => (friend.ValueString("id"), friend.ValueString("name"))),
                            chosen => SendInvitations(chosen, done),
                            () => done([])
                        );
            }
        );

    /// <summary>Answers with the post's id: none when the player declines, or after telling him of a failure.</summary>
    /// <param name="link">The wall shows it if it is the address of a picture that the player has uploaded.</param>
    public void Publish(string text, Texture? photo, string link, Action<string?> done) =>
        PracticeDialog.Open(this).AskToPublish(text, photo, () => SendPost(text, photo, link, done), () => done(null));

    static IEnumerator Exchange(WebCall call, Action<PracticeAnswer> done)
    {
        yield return call.Send();
        done(PracticeAnswer.Of(call));
    }

    string AddressOf(string path) =>
        $"{Settings.Endpoint}/{path}{(path.Contains('?') ? '&' : '?')}access_token={Login?.AccessToken}";

    void RequestLogin(Action<bool> done)
    {
        var request = Manager.Instance.CreateRequest("/practice/login");
        request.Form.Add("network", name);
        Manager.StartAsyncRequest(
            request,
            granted =>
            {
                PracticeLogin.Stored = new(
                    name,
                    granted.Prefs.ValueInt("uid"),
                    granted.Prefs.ValueString("access_token")
                );
                done(true);
            },
            refusal => Fail(new("", refusal.error), () => done(false))
        );
    }

    void SendInvitations(List<string> uids, Action<List<string>> done)
    {
        Call("invite", new RequestForm().Add("to", string.Join(',', uids)), Settle);

        void Settle(PracticeAnswer answer)
        {
            if (answer.Prefs.Contains("to"))
                done(uids);
            else
                Fail(answer, () => done([]));
        }
    }

    void SendPost(string text, Texture? photo, string link, Action<string?> done)
    {
        var form = new MultipartForm().Add("text", text).Add("link", link);
        if (photo is not null)
            form.AddFile("photo", "photo.jpg", "image/jpeg", photo.ToJpeg());
        RoutineHelper.Start(Exchange(EngineWebRequestWrapper.PostRequest(AddressOf("publish"), form), Settle));

        void Settle(PracticeAnswer answer)
        {
            if (answer.Prefs.ValueString("id") is { Length: > 0 } id)
                done(id);
            else
                Fail(answer, () => done(null));
        }
    }

    void Fail(PracticeAnswer answer, Action then)
    {
        Log.Warning($"The practice network for {title} failed: {answer.Error ?? "the answer makes no sense"}");
        NetworkTrouble.Tell(then);
    }
}
