using Jorvat.Server.Storage;
using Jorvat.Server.Wire;

namespace Jorvat.Server.Practice;

/// <summary>One request to one network while it runs, with what the methods of all three networks share.</summary>
sealed class PracticeVisit(GameBackend backend, Network network, WireRequest request, MultipartFields? parts)
{
    const int MaxPostLength = 1000;

    public Network Network => network;
    public Database Database => backend.Database;
    public Moment Now => backend.Now;
    public FormFields Query { get; } = new(request.Query);
    public FormFields Form => field ??= new FormFields(request.Body);
    public MultipartFields Parts => parts ?? throw PracticeError.BadField;
    public string AccessToken => Query["access_token"];

    /// <summary>The network's address as the caller knows it.</summary>
    public string Address => PracticeSite.AddressOf(network, request);

    public PracticeUser? Visitor => field ??= Database.FindPracticeLogin(network, AccessToken);
    public PracticeUser Me => Visitor ?? throw PracticeError.NotLoggedIn;

    /// <summary>The visitor's friends on this network who play the game.</summary>
    public List<int> Friends => [.. Database.PracticeFriendsOf(network, Me.Uid).Select(friend => friend.Uid)];

    public string AvatarOf(PracticeUser user) => $"{Address}/{user.Uid}/picture";

    public string PictureAddress(string key) => PictureUploads.AddressOf(key, request.Origin);

    public PracticeGroup Group(string key) => network.FindGroup(key) ?? throw PracticeError.BadField;

    public bool IsMember(PracticeGroup group) => Database.IsPracticeMember(Me.Uid, group.Id);

    /// <summary>The friends never come, so an invitation leaves no trace.</summary>
    public int Invite(string uid) =>
        Array.Find(PracticeUser.Invitable, friend => $"{friend.Uid}" == uid)?.Uid ?? throw PracticeError.NotInvitable;

    public StoredPicture Upload(byte[] file) => PictureUploads.Keep(Database, Me.Player, file);

    public int Post(string text, StoredPicture? picture) =>
        text.Length <= MaxPostLength && (text != "" || picture != null)
            ? Database.AddPracticePost(Me.Uid, text, picture?.Id, Now)
            : throw PracticeError.BadField;
}
