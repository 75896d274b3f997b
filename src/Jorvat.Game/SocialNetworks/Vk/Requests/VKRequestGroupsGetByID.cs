/*
 * Collects community ids and wanted fields through chained calls, then sends them as one request
 * and reads the answer into groups. Ids are kept unique as they are added, while repeated fields
 * are dropped only in Execute.
 */
namespace Jorvat.Game.SocialNetworks;

/// <summary>Asks for communities, with the player's membership.</summary>
public sealed class VKRequestGroupsGetByID : VKRequest<List<VKGroup>>
{
    const int MaxGroups = 500;

    readonly List<string> ids = [];
    readonly List<VKGroupField> fields = [];

    public override string Method => "groups.getById";

    public VKRequestGroupsGetByID AddGroupID(string id)
    {
        // The limit is tested before the duplicate, so with 500 ids held even a repeated one logs
        // the error.
        if (ids.Count == MaxGroups)
            Log.Error("[VKRequestGroupsGetByID] Max group_ids = 500!");
        else if (!ids.Contains(id))
            ids.Add(id);
        return this;
    }

    public VKRequestGroupsGetByID AddField(VKGroupField field)
    {
        fields.Add(field);
        return this;
    }

    public override void Execute()
    {
        if (ids.Count == 0)
        {
            // Nothing is sent and no event is raised from here.
            Log.Error("[VKRequestGroupsGetByID] groups_ids = 0");
            return;
        }
        SetList("group_ids", ids);
        parameters["extended"] = 1;
        SetList("fields", fields.Distinct());
        base.Execute();
    }

    protected override List<VKGroup> Read(object? response) => VKJson.ListOf(response, group => new VKGroup(group));
}
