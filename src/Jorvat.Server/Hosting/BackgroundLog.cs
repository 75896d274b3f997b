using System.Threading.Channels;

namespace Jorvat.Server.Hosting;

/// <summary>Writes lines on a worker: a terminal or pipe that takes no more loses lines, and holds up no call.</summary>
sealed class BackgroundLog
{
    const int MostLinesWaiting = 1000;

    readonly Channel<string> lines = Channel.CreateBounded<string>(MostLinesWaiting);

    public BackgroundLog(TextWriter output) =>
        Task.Run(async () =>
        {
            await foreach (var line in lines.Reader.ReadAllAsync())
                output.WriteLine(line);
        });

    public void Write(string line) => lines.Writer.TryWrite(line);
}
