/*
 * Carries each OK request to the practice network that `Network` names, and turns its answers into
 * the shapes that `IOkSdk` callers expect. Log-in state is not kept here but read from the stored
 * `PracticeLogin`, so a log-in or log-out shows at once in `IsLoggedIn` and `IsRefreshTokenValid`.
 * `Init` has to run before `IsInitialized` can be true.
 */
using Jorvat.Game.Backend;
using Jorvat.Game.Platform;

namespace Jorvat.Game.SocialNetworks;

/// <summary>Speaks to the practice network in place of OK. Its tokens do not expire.</summary>
public sealed class PracticeOkSdk : IOkSdk
{
    public string Site => Network.Settings.Endpoint;
    public string AppId => $"{Network.Settings.AppId}";
    public bool IsInitialized { get; private set; }
    public bool IsLoggedIn => Network.Login is not null;
    public DateTime AccessTokenExpiresAt => DateTime.MaxValue;
    public bool IsRefreshTokenValid => IsLoggedIn;

    static PracticeNetwork Network => PracticeNetwork.Ok;

    /// <summary>
    /// Succeeds only if the settings have an endpoint. The timer makes the answer come after `Init`
    /// has returned, and the flag is set just before `done` runs.
    /// </summary>
    public void Init(Action<bool> done) => Timers.After(0, () => done(IsInitialized = Network.Settings.HasEndpoint));

    public void Authorize(Action<bool> done) => Network.LogIn(done);

    public void Logout() => Network.LogOut();

    /// <summary>
    /// Nothing is renewed. The log-in is looked at when the timer fires, so a log-out in between
    /// answers false.
    /// </summary>
    public void RefreshAccessToken(Action<bool> done) => Timers.After(0, () => done(IsLoggedIn));

    public void RefreshOAuth(Action<bool> done) => Authorize(done);

    public void GetCurrentUser(Action<OkUser?> done) =>
        Network.Call("method/users.getCurrentUser", null, answer => done(UserIn(answer.Prefs)));

    public void Api(string method, (string Name, string Value)[] arguments, Action<string?> done)
    {
        RequestForm form = new();
        foreach (var (name, value) in arguments)
            form.Add(name, value);
        // The caller gets the raw text of the answer, or null if the exchange had an error.
        Network.Call($"method/{method}", form, answer => done(answer.Error is null ? answer.Text : null));
    }

    public void OpenPage(string path) => Network.OpenPage(path);

    /// <summary>
    /// An empty list means declined or failed, and both end in `onClosed`.
    /// </summary>
    public void OpenInviteDialog(Action onResult, Action onClosed, string message) =>
        Network.Invite(message, invited => (invited.Count > 0 ? onResult : onClosed)());

    /// <summary>
    /// The texts are joined with spaces, but only the first photo and the first link count. Two
    /// texts "a" and "b" post as "a b".
    /// </summary>
    public void OpenPublishDialog(Action onResult, Action onClosed, OkMedia[] media) =>
        Network.Publish(
            string.Join(' ', media.OfType<OkMedia.Text>().Select(text => text.Content)),
            media.OfType<OkMedia.Photo>().FirstOrDefault()?.Picture,
            media.OfType<OkMedia.AppLink>().FirstOrDefault()?.PictureUrl ?? "",
            postId => (postId is null ? onClosed : onResult)()
        );

    /// <summary>
    /// An answer without a uid, as after a failure, gives null rather than a nameless user.
    /// </summary>
    static OkUser? UserIn(JsonPrefs user) =>
        user.ValueString("uid") is { Length: > 0 } uid
            ? new(uid, user.ValueString("first_name"), user.ValueString("last_name"), user.ValueString("pic_1"))
            : null;
}
