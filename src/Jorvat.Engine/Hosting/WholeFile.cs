using System.Text;

namespace Jorvat.Engine.Hosting;

/// <summary>Writes files so that nobody ever finds half of one.</summary>
public static class WholeFile
{
    /// <param name="flush">Waits until the text is on the disk itself before it replaces the old one. That can take seconds.</param>
    public static void Replace(string path, string text, bool flush = false)
    {
        var draft = path + ".new";
        using var file = new FileStream(draft, FileMode.Create, FileAccess.Write, FileShare.Delete);
        file.Write(Encoding.UTF8.GetBytes(text));
        file.Flush(flush);
        File.Move(draft, path, overwrite: true);

        // This time for the new name.
        file.Flush(flush);
    }
}
