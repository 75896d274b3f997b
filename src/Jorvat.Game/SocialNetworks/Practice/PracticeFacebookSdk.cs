/*
 * Answers the game's Facebook calls by passing them to the shared PracticeNetwork and reshaping
 * its replies into Facebook's result types. The log-in is not stored here: IsLoggedIn and
 * AccessToken are read from the network each time, so they follow LogIn and LogOut at once. Init
 * and GetAppLink have nothing to ask and answer through a timer.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Platform;

namespace Jorvat.Game.SocialNetworks;

/// <summary>Speaks to the practice network in place of Facebook. It grants every permission that the game asks for.</summary>
public sealed class PracticeFacebookSdk : IFacebookSdk
{
    public string Site => Network.Settings.Endpoint;
    public string AppId => $"{Network.Settings.AppId}";
    public bool IsInitialized { get; private set; }
    public bool IsLoggedIn => Network.Login is not null;
    public FacebookToken? AccessToken =>
        Network.Login is { } login ? new($"{login.Uid}", Facebook.requiredPermissions) : null;

    static PracticeNetwork Network => PracticeNetwork.Facebook;

    public void Init(Action done) =>
        Timers.After(
            0,
            () =>
            {
                // Set before the callback, which may already check it.
                IsInitialized = true;
                done();
            }
        );

    /// <summary>
    /// The outcome is dropped, so the caller has to look at IsLoggedIn or AccessToken afterwards.
    /// </summary>
    public void LogInWithReadPermissions(IReadOnlyList<string> permissions, Action done) => Network.LogIn(_ => done());

    public void LogOut() => Network.LogOut();

    /// <summary>
    /// "/me" is called as "me". On an error Prefs holds nothing, so Values is an empty dictionary
    /// and never null.
    /// </summary>
    public void Get(string path, Action<FacebookResult> done) =>
        Network.Call(
            path.TrimStart('/'),
            null,
            answer => done(new() { Error = answer.Error, Values = answer.Prefs.GetDataAsDictionary() ?? [] })
        );

    public void OpenPage(string id) => Network.OpenPage(Uri.EscapeDataString(id));

    public void AppRequest(string message, Action<FacebookResult> done) =>
        Network.Invite(message, invited => done(new() { Values = new() { ["to"] = invited.ToList<object?>() } }));

    /// <summary>
    /// The lack of a post id is what marks the share as cancelled.
    /// </summary>
    public void FeedShare(string link, Action<FacebookResult> done) =>
        Network.Publish("", null, link, postId => done(new() { Cancelled = postId is null, PostId = postId }));

    public void GetAppLink(Action<string> done) => Timers.After(0, () => done(ClientSettings.Current.AppLink));
}
