using System.Diagnostics.CodeAnalysis;

namespace Jorvat.Server.Wire;

/// <summary>Ends a call with an error answer. Whatever the call had changed is rolled back.</summary>
/// <param name="wait">The seconds after which the same call may succeed, where time alone lifts the refusal.</param>
sealed class Refusal(ErrorCode code = ErrorCode.InvalidParameters, long? wait = null) : Exception(code.ToString())
{
    public static void Unless([DoesNotReturnIf(false)] bool allowed, ErrorCode code = ErrorCode.InvalidParameters)
    {
        if (!allowed)
            throw new Refusal(code);
    }

    /// <summary>The mark of a ban ends a running game at once. At its start the game shows a box, which must stay.</summary>
    public object ToAnswer(bool isInSession = false) =>
        new
        {
            Status = 0,
            Error = (int)code,
            Wait = wait,
            Banned = code == ErrorCode.Banned && isInSession ? true : (bool?)null,
        };
}
