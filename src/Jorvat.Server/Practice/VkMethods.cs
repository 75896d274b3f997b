/*
 * Answers VK API calls from the practice network's own data, with Run choosing the answer by the
 * method's name. A wall picture takes four steps in order: photos.getWallUploadServer issues a
 * ticket, Upload redeems it and keeps the file, photos.saveWallPhoto finds the picture by its key,
 * and wall.post attaches it by its id. Nothing is held here between the steps: the database keeps
 * the state, and the client carries ticket, key and id from one call to the next.
 */
namespace Jorvat.Server.Practice;

/// <summary>What the practice network answers to the methods that the game calls on VK.</summary>
static class VkMethods
{
    const int WallAlbum = -14;
    const int MaxIds = 500;

    /// <summary>
    /// Ids that match nothing are dropped by OfType, so users.get and groups.getById may answer
    /// with fewer entries than were asked for. A name without a case throws.
    /// </summary>
    public static object Run(PracticeVisit visit, string method) =>
        method switch
        {
            "users.get" => Ids(visit.Form["user_ids"])
                .Select(uid => visit.Database.FindPracticeUser(visit.Network, uid))
                .OfType<PracticeUser>()
                .Select(user => Describe(visit, user))
                .ToList(),
            "apps.getFriendsList" => new { items = PracticeUser.Invitable.Select(user => Describe(visit, user)) },
            "friends.getAppUsers" => visit.Friends,
            "account.getAppPermissions" => int.MaxValue,
            "groups.getById" => Ids(visit.Form["group_ids"])
                .Select(visit.Network.FindGroup)
                .OfType<PracticeGroup>()
                .Select(group => Describe(visit, group))
                .ToList(),
            "groups.isMember" => new { member = visit.IsMember(visit.Group(visit.Form["group_id"])) ? 1 : 0 },
            "groups.join" => Join(visit),
            "apps.sendRequest" => visit.Invite(visit.Form["user_id"]),
            "wall.post" => new { post_id = visit.Post(visit.Form["message"], AttachedPicture(visit)) },
            "photos.getWallUploadServer" => new
            {
                upload_url = $"{visit.Address}/upload?ticket={visit.Database.IssueUploadTicket(visit.Me.Uid)}",
                album_id = WallAlbum,
                user_id = visit.Me.Uid,
            },
            "photos.saveWallPhoto" => new[] { SavedPhoto(visit) },
            _ => throw PracticeError.UnknownMethod,
        };

    /// <summary>The upload carries no access token. Its address holds a ticket instead, which serves once.</summary>
    public static object Upload(PracticeVisit visit)
    {
        // Redeemed before the file is handled, so a call whose ticket is refused keeps no picture.
        // The ticket also tells whose picture it is.
        var player = visit.Database.RedeemUploadTicket(visit.Query["ticket"]) ?? throw PracticeError.NotLoggedIn;
        var picture = PictureUploads.Keep(visit.Database, player, visit.Parts["photo"]);
        return new
        {
            server = 1,
            photo = $"{picture.Id}",
            hash = picture.Key,
        };
    }

    /// <summary>
    /// An empty list gives one empty id, not none. Ids past the first 500 are dropped without an
    /// error, and repeated ones stay.
    /// </summary>
    static IEnumerable<string> Ids(string list) => list.Split(',').Take(MaxIds);

    static object Describe(PracticeVisit visit, PracticeUser user) =>
        new
        {
            id = user.Uid,
            first_name = user.FirstName,
            last_name = user.LastName,
            photo_50 = visit.AvatarOf(user),
        };

    static object Describe(PracticeVisit visit, PracticeGroup group) =>
        new
        {
            id = group.Id,
            name = group.Name,
            screen_name = group.ShortName,
            is_member = visit.IsMember(group) ? 1 : 0,
        };

    static int Join(PracticeVisit visit)
    {
        visit.Database.JoinPracticeGroup(visit.Me.Uid, visit.Group(visit.Form["group_id"]).Id);
        return 1;
    }

    static object SavedPhoto(PracticeVisit visit)
    {
        // Upload has stored the picture already, so this only looks it up, by its owner and key
        // together.
        var picture = visit.Database.FindPicture(visit.Me.Player, visit.Form["hash"]) ?? throw PracticeError.BadField;
        // The picture is not measured here, so both sides are given as 0.
        var size = new
        {
            type = "o",
            url = visit.PictureAddress(picture.Key),
            width = 0,
            height = 0,
        };
        return new
        {
            id = picture.Id,
            owner_id = visit.Me.Uid,
            album_id = WallAlbum,
            date = visit.Now.Unix,
            sizes = new[] { size },
        };
    }

    /// <summary>The first attachment that is a picture of the visitor's own. Links and others' pictures are left out.</summary>
    static StoredPicture? AttachedPicture(PracticeVisit visit)
    {
        // User 7 names his picture 12 as "photo7_12". If he attaches two, the order of PicturesOf
        // decides and not that of the attachments. Without a match the result is null and the post
        // goes out with no picture.
        var attachments = Ids(visit.Form["attachments"]).ToHashSet();
        return visit
            .Database.PicturesOf(visit.Me.Player)
            .Find(picture => attachments.Contains($"photo{visit.Me.Uid}_{picture.Id}"));
    }
}
