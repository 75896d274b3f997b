using System.Globalization;
using System.Runtime.InteropServices;
using System.Text;
using Jorvat.Engine.Interface;
using Jorvat.Game.Ui;
using SDL;

namespace Jorvat.Desktop;

/// <summary>Tells a player who has no terminal, as after a double click, why the game has ended.</summary>
static partial class ErrorBox
{
    const int ParentProcess = -1;
    const int ErrorOutput = -12;

    /// <summary>Letters in a line that fits on a screen 800 pixels wide.</summary>
    const int Columns = 72;

    static bool isNeeded;

    /// <summary>Tells whom the box addresses, as soon as that is known.</summary>
    public static string? PlayerFolder { get; set; }

    public static void Prepare()
    {
        isNeeded = !HasReader();
        if (!isNeeded)
            return;
        var errors = new LastLine(Console.Error);
        Console.SetError(errors);
        AppDomain.CurrentDomain.ProcessExit += (_, _) =>
        {
            if (Environment.ExitCode != 0 && errors.Text != "")
                Show(errors.Text);
        };
    }

    /// <summary>Says why the game ends: to the player in his language, but in a terminal in English.</summary>
    public static string Text(string key, params object?[] parameters)
    {
        var language = isNeeded
            ? LanguageMemory.In(PlayerFolder, CultureInfo.CurrentUICulture.Name)
            : Localizer.LocalizationLanguage.English;
        return LanguageFile.Read(language)?.GetValueOrDefault(key) is { } text
            ? Localizer.FillIn(text, parameters)
            : string.Join(' ', [key, .. parameters]);
    }

    static unsafe void Show(string text)
    {
        // An X server's box ends a text at the first letter that the locale lacks, and breaks no lines.
        SDL3.SDL_setenv_unsafe("LC_ALL", "C.UTF-8", 1);
        var sentences = text.Replace(". ", ".\n").Replace("。", "。\n").Split('\n');
        var lines = string.Join('\n', OperatingSystem.IsLinux() ? sentences.SelectMany(BreakLines) : sentences);
        SDL3.SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, "Jorvat", lines, null);
    }

    /// <summary>Only a word that is wider than a line is split, as a path can be.</summary>
    static IEnumerable<string> BreakLines(string text)
    {
        int start = 0,
            gap = 0,
            column = 0;
        for (var i = 0; i < text.Length; i++)
        {
            if (i > start && Scripts.MayBreakBetween(text[i - 1], text[i]))
                gap = i;
            column += Scripts.IsWide(text[i]) ? 2 : 1;
            if (column <= Columns)
                continue;
            var end = gap > start ? gap : i;
            yield return text[start..end];
            start = end;
            i = end - 1;
            column = 0;
        }
        yield return text[start..];
    }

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
            var whole = line.ToString().Trim();
            line.Clear();
            next.WriteLine(whole);
            if (whole != "")
                Text = whole;
        }
    }
}
