using System.Runtime.InteropServices;
using System.Text;
using SDL;

namespace Jorvat.Desktop;

/// <summary>Tells a player who has no terminal, as after a double click, why the game has ended.</summary>
static partial class ErrorBox
{
    const int ParentProcess = -1;
    const int ErrorOutput = -12;

    public static void Prepare()
    {
        if (HasReader())
            return;
        var errors = new LastLine(Console.Error);
        Console.SetError(errors);
        AppDomain.CurrentDomain.ProcessExit += (_, _) =>
        {
            if (Environment.ExitCode != 0 && errors.Text != "")
                Show(errors.Text);
        };
    }

    static unsafe void Show(string text) =>
        SDL3.SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, "Jorvat", text, null);

    /// <summary>
    /// Whether a terminal or another program reads what we print. Windows gives a program with a window no terminal, so it
    /// borrows that of its parent.
    /// </summary>
    static bool HasReader() =>
        OperatingSystem.IsWindows()
            ? GetStdHandle(ErrorOutput) > 0 || AttachConsole(ParentProcess)
            : !Console.IsErrorRedirected
                || new FileInfo("/dev/fd/2").LinkTarget?.StartsWith("pipe:", StringComparison.Ordinal) == true;

    [LibraryImport("kernel32.dll")]
    private static partial nint GetStdHandle(int which);

    [LibraryImport("kernel32.dll")]
    [return: MarshalAs(UnmanagedType.Bool)]
    private static partial bool AttachConsole(int process);

    /// <summary>Whatever ends the game says so in its last line.</summary>
    sealed class LastLine(TextWriter next) : TextWriter
    {
        readonly StringBuilder line = new();

        public string Text { get; private set; } = "";
        public override Encoding Encoding => next.Encoding;

        public override void Write(char value)
        {
            if (value != '\n')
            {
                line.Append(value);
                return;
            }
            string whole = line.ToString().Trim();
            line.Clear();
            next.WriteLine(whole);
            if (whole != "")
                Text = whole;
        }
    }
}
