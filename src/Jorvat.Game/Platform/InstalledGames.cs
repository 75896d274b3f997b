namespace Jorvat.Game.Platform;

/// <summary>Stands in for a register of apps, which a desktop lacks: a list in the player's folder, one id a line.</summary>
public static class InstalledGames
{
    public const string FileName = "installed-games.txt";

    public static bool Has(string packageId)
    {
        var list = Path.Combine(App.DataFolder, FileName);
        string[] ids = [];
        if (packageId != "" && File.Exists(list))
            LocalFiles.Attempt(() => ids = File.ReadAllLines(list), $"{FileName} cannot be read.");
        return ids.Any(id => id.Trim() == packageId);
    }
}
