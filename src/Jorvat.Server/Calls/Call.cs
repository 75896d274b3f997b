using System.Net;
using Jorvat.Server.Economy;
using Jorvat.Server.Platoons;
using Jorvat.Server.Players;
using Jorvat.Server.Storage;
using Jorvat.Server.Tuning;
using Jorvat.Server.Wire;

namespace Jorvat.Server.Calls;

/// <summary>One signed call while it runs: its fields, its player, and the answer being put together.</summary>
sealed class Call(GameBackend backend, FormFields form, Random random)
{
    const int ErrandsKept = 8;
    const int LongestErrandName = 40;

    PlayerState? player;
    ProfileParts changed;
    bool isInSession;
    bool reportsPlatoon;

    public GameBackend Backend => backend;
    public GameTuning Tuning => backend.Tuning;
    public Database Database => backend.Database;
    public PlatoonRegister Platoons => backend.Platoons;
    public FormFields Form => form;

    /// <summary>What stood in the path in place of "{id}".</summary>
    public string PathId { get; init; } = "";

    /// <summary>The country of the caller's locale, if it names one.</summary>
    public string? Country { get; init; }

    /// <inheritdoc cref="WireRequest.Origin"/>
    public string Origin { get; init; } = "";

    /// <inheritdoc cref="WireRequest.Address"/>
    public required IPAddress Address { get; init; }
    public Random Random => random;
    public Moment Now { get; } = backend.Now;

    /// <summary>Grows from call to call, so that the client can tell which of two answers is the newer.</summary>
    public long Revision { get; } = backend.NextRevision();
    public Dictionary<string, object?> Answer { get; } = new() { ["status"] = 1 };

    public PlayerState Player => player ?? throw new InvalidOperationException("This call has no player.");

    /// <summary>What this player shares with all others behind his address, as new players cost nothing.</summary>
    public Allowance HomeAllowance => backend.HomeAllowances.Of(Address, Now);
    public bool IsVip => Player.IsVip(Now);
    public DailyOffers Offers => new(Player, Tuning, Now);

    /// <summary>Runs after the commit, while other calls go on, and gives the rest of this call.</summary>
    public Func<Action<Call>>? Sequel { get; private set; }

    /// <summary>Hashes outside the transaction. The rest is a call of its own, and gives the answer.</summary>
    public void ContinueAfter<T>(Func<T> hashing, Action<Call, T> rest) =>
        Sequel = () =>
        {
            var result = hashing();
            return next => rest(next, result);
        };

    /// <summary>Refuses a price above the one that the client says it has shown: a sale may have just ended.</summary>
    public void PayAsShown(Money price)
    {
        Refusal.Unless(price.Value <= (form.Optional("price") ?? int.MaxValue));
        Player.Pay(price);
    }

    /// <summary>
    /// Whether this errand was run before and only its answer was lost. The client names what must not happen twice, and
    /// gives a second try the same name.
    /// </summary>
    public bool IsRepeated()
    {
        var name = form["errand"];
        if (name == "" || Player.Errands.Contains(name))
            return name != "";
        Refusal.Unless(name.Length <= LongestErrandName);
        Player.Errands.Add(name);
        if (Player.Errands.Count > ErrandsKept)
            Player.Errands.RemoveAt(0);
        return false;
    }

    public void ResumeSession()
    {
        // An unknown token makes the client quit, which is too hard an answer to a call that came early.
        Refusal.Unless(form["token"] != "");
        ActAs(Database.LoadPlayer(Database.FindSession(form["token"]) ?? throw new Refusal(ErrorCode.UnknownToken)));
        isInSession = true;
        Platoons.Hear(Player.Id);
    }

    public void ActAs(PlayerState caller)
    {
        Refusal.Unless(!caller.IsBanned, ErrorCode.Banned);
        Upkeep.CatchUp(caller, Tuning, Now, random);
        caller.LastActive = Now.Unix;
        backend.Tournament.PayPrizes(caller);
        player = caller;
    }

    /// <summary>Puts these parts of the profile into the answer, as they stand when the call ends.</summary>
    public void Report(ProfileParts parts) => changed |= parts;

    /// <summary>Tells the player of his squad even if he has neither one nor an invitation.</summary>
    public void ReportPlatoon() => reportsPlatoon = true;

    public void ReportWholeProfile()
    {
        // A clock that was put back has left a revision that no answer would reach for ages.
        Player.LastChange = Player.ClientCopyIsStale ? Revision : Math.Min(Player.LastChange, Revision);
        Player.ClientCopyIsStale = false;
        Answer["profile"] = new ProfileWriter(Player, Tuning, Now, Revision).Whole(
            Database.ClanOf(Player.Id),
            Database.ClanAppliedTo(Player.Id),
            Database.CountUnreadAnswers(Player.Id)
        );
        Player.UntoldPrizes.Clear();
    }

    public object Finish()
    {
        if (player != null)
        {
            if (changed != ProfileParts.None)
            {
                // Of the change before this one, so that a game notices one that it was not told of.
                Answer["lastChange"] = player.LastChange;
                player.LastChange = Revision;
            }
            Database.SavePlayer(player);
            Answer["time"] = Now.Unix;
        }
        reportsPlatoon |= isInSession && PlatoonNews.Concern(Platoons, Player.Id);
        if (changed == ProfileParts.None && !reportsPlatoon)
            return Answer;

        var changes = new ProfileWriter(Player, Tuning, Now, Revision).Changes(changed);
        if (reportsPlatoon)
            PlatoonNews.Write(Platoons, Player.Id, changes);
        Answer["profileChanges"] = changes;
        return Answer;
    }
}
