/*
 * Passes clan applications, and the approval or rejection of them, to a ClanOffice made for the
 * caller, and turns the obstacle that it returns into a refusal; null means that nothing stood in
 * the way.
 */
using Jorvat.Server.Clans;
using Jorvat.Server.Wire;

namespace Jorvat.Server.Calls;

/// <summary>Applications to clans. Everything else about clans is done on their web pages.</summary>
static class ClanCalls
{
    public static void Apply(Call call)
    {
        var office = OfficeOf(call);
        // Two obstacles have an error code of their own; the others end in a plain refusal.
        if (office.Apply(call.Form.Id("clanId")) is { } obstacle)
            throw obstacle switch
            {
                ClanObstacle.RejectedLately => new(ErrorCode.ClanTurnedDown),
                ClanObstacle.ClanIsFull => new(ErrorCode.ClanIsFull),
                _ => new Refusal(),
            };
    }

    public static void Approve(Call call) => Require(OfficeOf(call).Approve(call.Form.Id("requestId")));

    public static void Reject(Call call) => Require(OfficeOf(call).Reject(call.Form.Id("requestId")));

    static ClanOffice OfficeOf(Call call) => new(call.Backend, call.Player);

    static void Require(ClanObstacle? obstacle) => Refusal.Unless(obstacle == null);
}
