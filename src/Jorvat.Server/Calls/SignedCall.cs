/*
 * Carries one request through its stages to a signed answer. Run does the route's work in a
 * transaction and returns a PieceOfWork that names the lane for the next step. If the work left a
 * Sequel, it runs in the hashing lane outside the transaction, and the action it returns goes
 * through Run again as a transaction of its own. Otherwise the answer is signed in the open lane.
 */
using Jorvat.Server.Wire;

namespace Jorvat.Server.Calls;

/// <summary>Runs a call as one transaction, or as two with hashing in between, and signs the answer.</summary>
sealed class SignedCall(GameBackend backend, Random random, Route route, WireRequest request)
{
    readonly FormFields form = new(request.Body);
    readonly string? country = AcceptLanguage.CountryOf(request.Locales);

    public Outcome Run() => Run(route.Run);

    Outcome Run(Action<Call> work)
    {
        try
        {
            // When a Sequel follows, this answer is dropped. The next pass builds a new Call from
            // the same form and resumes the session again, so answer fields set here do not carry
            // over.
            var (call, answer) = Transact(work);
            return call.Sequel is { } sequel
                ? new PieceOfWork(Lane.Hashing, () => ContinueAfter(sequel))
                : new PieceOfWork(Lane.Open, () => Sign(answer));
        }
        catch (Refusal refusal)
        {
            return Sign(refusal.ToAnswer(route.NeedsSession));
        }
    }

    PieceOfWork ContinueAfter(Func<Action<Call>> sequel)
    {
        var rest = sequel();
        return new(Lane.Calls, () => Run(rest));
    }

    (Call Call, object Answer) Transact(Action<Call> work) =>
        backend.Database.Transact(() =>
        {
            var call = new Call(backend, form, random)
            {
                PathId = route.PathId,
                Country = country,
                Origin = request.Origin,
                Address = request.Address,
            };
            if (route.NeedsSession)
                call.ResumeSession();
            work(call);
            return (call, call.Finish());
        });

    WireAnswer Sign(object value)
    {
        var answer = WireAnswer.Json(value);
        // The request's signature is part of the key, which ties the answer to that request.
        var signature = Signatures.Compute(backend.Settings.SigningKey + request.Signature, answer.Body);
        return answer with { Signature = signature };
    }
}
