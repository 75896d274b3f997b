namespace Jorvat.Game.Platform;

/// <summary>Stands in for a register of apps, which a desktop lacks: a list in the player's folder, one id a line.</summary>
public static class InstalledGames
{
    public const string FileName = "installed-games.txt";

    public static bool Has(string packageId)
    {
        string list = Path.Combine(App.DataFolder, FileName);
        try
        {
            return packageId != "" && File.Exists(list) && File.ReadLines(list).Any(line => line.Trim() == packageId);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"{FileName} cannot be read. {error.Message}");
            return false;
        }
    }
}
