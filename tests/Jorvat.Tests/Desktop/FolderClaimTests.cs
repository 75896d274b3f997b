/*
 * Checks that FolderClaim makes a private folder, admits one holder at a time, and explains each
 * refusal in an IOException.
 */
using Jorvat.Desktop;
using Jorvat.Playtest;

namespace Jorvat.Tests.Desktop;

public sealed class FolderClaimTests
{
    [Fact]
    public void A_new_players_folder_is_its_owners_alone()
    {
        using var folder = new ScratchFolder();
        var own = Path.Combine(folder.Path, "local");
        FolderClaim.Take(own).Dispose();
        // The remainder by 64 keeps the permission bits of group and others: octal 700 leaves 0,
        // 755 leaves 45.
        Assert.True(OperatingSystem.IsWindows() || (int)File.GetUnixFileMode(own) % 64 == 0);
    }

    [Fact]
    public void A_folder_serves_one_game_at_a_time_and_none_if_it_takes_no_writing()
    {
        using var folder = new ScratchFolder();
        using (FolderClaim.Take(folder.Path))
            Assert.Contains("already running", Refusal(folder.Path));
        // Taking the folder again shows that disposing a claim releases it.
        FolderClaim.Take(folder.Path).Dispose();

        var onlyFile = Assert.Single(Directory.GetFiles(folder.Path));
        // A path below a file can never become a folder.
        Assert.Contains("cannot save", Refusal(Path.Combine(onlyFile, "below a file")));

        static string Refusal(string path) => Assert.Throws<IOException>(() => FolderClaim.Take(path)).Message;
    }
}
