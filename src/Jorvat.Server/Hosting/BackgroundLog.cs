using System.Threading.Channels;

namespace Jorvat.Server.Hosting;

/// <summary>Writes lines on a worker: a terminal, pipe or disk that takes no more loses lines, and holds up no call.</summary>
sealed class BackgroundLog
{
    const int MostLinesWaiting = 1000;

    static readonly TimeSpan PauseWhileFull = TimeSpan.FromSeconds(1);

    readonly Channel<string> lines = Channel.CreateBounded<string>(MostLinesWaiting);

    public BackgroundLog(TextWriter output) =>
        Task.Run(async () =>
        {
            await foreach (var line in lines.Reader.ReadAllAsync())
                while (!TryWrite(output, line))
                    await Task.Delay(PauseWhileFull);
        });

    public void Write(string line) => lines.Writer.TryWrite(line);

    static bool TryWrite(TextWriter output, string line)
    {
        try
        {
            output.WriteLine(line);
            return true;
        }
        catch (IOException)
        {
            return false;
        }
    }
}
