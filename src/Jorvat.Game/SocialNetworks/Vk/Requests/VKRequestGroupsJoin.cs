/*
 * Sends a join request for one numeric community id and succeeds with true only when the answer is
 * 1.
 */
namespace Jorvat.Game.SocialNetworks;

/// <summary>Makes the player a member of a community.</summary>
public sealed class VKRequestGroupsJoin : VKRequest<bool>
{
    public override string Method => "groups.join";
    public int GroupID { get; set; }

    public override void Execute()
    {
        if (GroupID <= 0)
        {
            // Zero, the unset value, stops here too: no request, no event.
            Log.Error("[VKRequestGroupsJoin] GroupID <= 0");
            return;
        }
        parameters["group_id"] = GroupID;
        base.Execute();
    }

    protected override bool Read(object? response) => VKJson.Parse<int>(response) == 1;
}
