/*
 * Routes a request by its method and path segments to an upload, a picture, a wall page or a
 * network's method. Most routes go through Visit, which finds the network by its folder and runs
 * the handler in one database transaction with a PracticeVisit that holds what the handlers share.
 * Run then picks the method for calls that are answered in JSON. Handlers report failure by
 * throwing, and Answer turns that into an error answer outside the transaction; null means that
 * nothing here matches.
 */
using System.Net;
using System.Text;
using Jorvat.Server.Storage;
using Jorvat.Server.Wire;

namespace Jorvat.Server.Practice;

/// <summary>The practice network, which stands in for the social networks: their methods, pictures and pages.</summary>
sealed class PracticeSite(GameBackend backend, WireRequest request)
{
    Database Database => backend.Database;

    /// <summary>
    /// The routes in Answer and PictureUploads.IsUpload spell out the same "practice" segment and
    /// must change with it.
    /// </summary>
    public static string AddressOf(Network network, WireRequest request) =>
        $"{request.Origin}/practice/{network.Folder}";

    /// <summary>None for a request that is not the practice network's.</summary>
    public WireAnswer? Answer()
    {
        try
        {
            // Order matters, as the first match wins: "pictures", "picture" and "join" have to
            // stand above the patterns that take any path in a folder. Empty segments are dropped,
            // so a slash at the end changes nothing.
            return (request.Method, request.Path.Split('/', StringSplitOptions.RemoveEmptyEntries)) switch
            {
                ("POST", ["upload", "fb"]) => PictureUploads.ForFacebook(backend, request),
                ("GET", ["practice", "pictures", var key]) => Picture(key),
                ("GET", ["billing", var folder, "avatar", var uid]) => Visit(
                    folder,
                    visit => AvatarAddress(visit, uid)
                ),
                ("GET", ["practice", var folder, var uid, "picture"]) => Visit(folder, visit => Avatar(visit, uid)),
                ("GET", ["practice", var folder, .. var path]) => Visit(folder, visit => Wall(visit).Show(path)),
                ("POST", ["practice", var folder, "join", var group]) => Visit(
                    folder,
                    visit => Wall(visit).Join(group)
                ),
                ("POST", ["practice", var folder, .. var path]) => Visit(
                    folder,
                    visit => WireAnswer.Json(Run(visit, path))
                ),
                _ => null,
            };
        }
        catch (PracticeError error)
        {
            return error.ToAnswer();
        }
        catch (Refusal)
        {
            // PictureUploads.Keep refuses a file that is over 2 MiB or does not start as a JPEG
            // does; the caller sees that as error 100.
            return PracticeError.BadField.ToAnswer();
        }
    }

    /// <summary>
    /// Only upload and publish paths are parsed as multipart. For the others parts stays null, and
    /// a handler that asks for visit.Parts ends with BadField.
    /// </summary>
    WireAnswer? Visit(string folder, Func<PracticeVisit, WireAnswer?> answer)
    {
        if (Network.InFolder(folder) is not { } network)
            return null;
        var parts = PictureUploads.IsUpload(request.Path) ? MultipartFields.Parse(request.Body) : null;
        return Database.Transact(() => answer(new PracticeVisit(backend, network, request, parts)));
    }

    WallPage Wall(PracticeVisit visit) => new(Database, visit.Network, new(backend, request));

    /// <summary>
    /// The arms below the login check can rely on visit.Me, and without a login even an unknown
    /// method is answered with NotLoggedIn. ToList makes each Invite run here: "1,1,3" gives 1 and
    /// 3, while one uid that cannot be invited fails the whole call.
    /// </summary>
    static object Run(PracticeVisit visit, string[] path) =>
        path switch
        {
            ["upload"] when visit.Network == Network.Vk => VkMethods.Upload(visit),
            _ when visit.Visitor is null => throw PracticeError.NotLoggedIn,
            ["logout"] => visit.Database.ClosePracticeLogin(visit.AccessToken),
            ["invitable"] => PracticeUser.Invitable.Select(friend => new { id = friend.Uid, name = friend.FullName }),
            ["invite"] => new { to = visit.Form["to"].Split(',').Distinct().Select(visit.Invite).ToList() },
            ["publish"] => new { id = Publish(visit) },
            ["method", var name] when visit.Network == Network.Vk => new { response = VkMethods.Run(visit, name) },
            ["method", var name] when visit.Network == Network.Ok => OkMethods.Run(visit, name),
            ["me", .. var edge] when visit.Network == Network.Facebook => GraphMethods.Run(visit, edge),
            _ => throw PracticeError.UnknownMethod,
        };

    /// <summary>A link is shown only when it names one of the player's own uploads, and is never followed.</summary>
    static int Publish(PracticeVisit visit) =>
        visit.Post(
            visit.Parts.Text("text"),
            visit.Parts["photo"] is { Length: > 0 } file
                ? visit.Upload(file)
                : visit.Database.FindPicture(visit.Me.Player, visit.Parts.Text("link").Split('/')[^1])
        );

    /// <summary>
    /// Needs no network or login, only the key. The fixed type holds because Keep accepts only
    /// files with a JPEG's first bytes.
    /// </summary>
    WireAnswer? Picture(string key) =>
        Database.Transact(() => Database.ReadPicture(key)) is { } file
            ? new(HttpStatusCode.OK, "image/jpeg", file)
            : null;

    /// <summary>
    /// Answers with an address as text, not with the image. For user 1001 on OK it ends in
    /// /practice/ok/1001/picture, the route that Avatar serves.
    /// </summary>
    static WireAnswer? AvatarAddress(PracticeVisit visit, string uid) =>
        visit.Database.FindPracticeUser(visit.Network, uid) is { } user
            ? new(HttpStatusCode.OK, "text/plain; charset=utf-8", Encoding.UTF8.GetBytes(visit.AvatarOf(user)))
            : null;

    /// <summary>
    /// The user is looked up first, so a uid that is unknown on this network gets no picture,
    /// although Draw could make one.
    /// </summary>
    static WireAnswer? Avatar(PracticeVisit visit, string uid) =>
        visit.Database.FindPracticeUser(visit.Network, uid) is { } user
            ? new(HttpStatusCode.OK, "image/png", PatternAvatar.Draw(user.Uid))
            : null;
}
