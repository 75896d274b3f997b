using Jorvat.Server.Wire;

namespace Jorvat.Server.Practice;

/// <summary>Ends a method of the practice network with an error answer. Whatever it had changed is rolled back.</summary>
sealed class PracticeError(int code, string message) : Exception(message)
{
    public static PracticeError UnknownMethod => new(3, "Unknown method");
    public static PracticeError NotLoggedIn => new(5, "Unknown access token");
    public static PracticeError NotInvitable => new(15, "This user takes no invitations");
    public static PracticeError BadField => new(100, "A field is missing or wrong");

    public WireAnswer ToAnswer() => WireAnswer.Json(new { error = new { error_code = code, error_msg = Message } });
}
