/*
 * Keeps the last error line of a windowed program from getting lost on Windows. Open does nothing
 * if there is an error output already or the parent's console can be attached. Otherwise it sends
 * Console.Error to a LastLine, and when the process exits with a code other than 0, the line kept
 * there is shown in a message box.
 */
using System.Runtime.InteropServices;
using System.Text;

namespace Jorvat.Desktop;

/// <summary>Windows gives a program with a window no terminal. So it borrows that of its parent, or ends with a message.</summary>
static partial class WindowsConsole
{
    const int ParentProcess = -1;
    const int ErrorOutput = -12;
    const uint ErrorInFront = 0x5_0010;

    public static void Open()
    {
        if (!OperatingSystem.IsWindows() || GetStdHandle(ErrorOutput) > 0 || AttachConsole(ParentProcess))
            return;
        var errors = new LastLine();
        Console.SetError(errors);
        AppDomain.CurrentDomain.ProcessExit += (_, _) =>
        {
            if (Environment.ExitCode != 0 && errors.Text != "")
                MessageBoxW(0, errors.Text, "Jorvat", ErrorInFront);
        };
    }

    [LibraryImport("kernel32.dll")]
    private static partial nint GetStdHandle(int which);

    [LibraryImport("kernel32.dll")]
    [return: MarshalAs(UnmanagedType.Bool)]
    private static partial bool AttachConsole(int process);

    [LibraryImport("user32.dll", StringMarshalling = StringMarshalling.Utf16)]
    private static partial int MessageBoxW(nint owner, string text, string title, uint kind);

    /// <summary>Whatever ends the game says so in its last line.</summary>
    sealed class LastLine : TextWriter
    {
        readonly StringBuilder line = new();

        public string Text { get; private set; } = "";
        public override Encoding Encoding => Encoding.Unicode;

        /// <summary>
        /// The other Write and WriteLine overloads of TextWriter end up here, so one override is
        /// enough.
        /// </summary>
        public override void Write(char value)
        {
            // Only a finished line that is not blank replaces Text: "a\r\n\r\n" leaves "a", as
            // Trim takes off the carriage return.
            if (value != '\n')
                line.Append(value);
            else
            {
                if (!string.IsNullOrWhiteSpace(line.ToString()))
                    Text = line.ToString().Trim();
                line.Clear();
            }
        }
    }
}
