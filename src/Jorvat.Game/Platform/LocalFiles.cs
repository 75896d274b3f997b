namespace Jorvat.Game.Platform;

/// <summary>The local services' files, without which the game goes on.</summary>
static class LocalFiles
{
    /// <summary>False, with a warning that begins with the complaint, if the file system refuses.</summary>
    public static bool Attempt(Action access, string complaint)
    {
        try
        {
            access();
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"{complaint} {error.Message}");
            return false;
        }
    }
}
