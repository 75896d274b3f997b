/*
 * Gathers user ids and profile fields, then asks for all those profiles in one request and reads
 * the answer as a list of users. Ids are held as text, whatever type they came in.
 */
using Jorvat.Game.Backend;

namespace Jorvat.Game.SocialNetworks;

/// <summary>Asks for the profiles of users.</summary>
public sealed class VKRequestUsersByID : VKRequest<List<VKUser>>
{
    readonly List<string> ids = [];
    readonly List<VKUserField> fields = [];

    public override string Method => USERS_GET.REQUEST_PATH;

    public VKRequestUsersByID AddUserID(object? id)
    {
        // Duplicates may pile up here, because Execute sends distinct ids only: 7, 7, 9 goes out
        // as 7, 9.
        ids.Add(RequestForm.TextOf(id));
        return this;
    }

    public void AddUserIDs<T>(IEnumerable<T> users) => ids.AddRange(users.Select(id => RequestForm.TextOf(id)));

    public VKRequestUsersByID AddField(VKUserField field)
    {
        fields.Add(field);
        return this;
    }

    public override void Execute()
    {
        // Unlike a failed request, an empty list throws to the caller and raises no event.
        if (ids.Count == 0)
            throw new InvalidOperationException("Должен быть хотя бы 1 id пользователя");
        SetList(USERS_GET.PARAMETER_USER_IDS, ids.Distinct());
        SetList(USERS_GET.PARAMETER_FIELDS, fields.Distinct());
        base.Execute();
    }

    protected override List<VKUser> Read(object? response) => VKJson.ListOf(response, user => new VKUser(user));
}
