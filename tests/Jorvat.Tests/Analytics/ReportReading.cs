using System.Text.Json.Nodes;
using Jorvat.Playtest;

namespace Jorvat.Tests.Analytics;

/// <summary>Reads the report files in a player's folder.</summary>
static class ReportReading
{
    /// <summary>Each report as its title and its values, without quotation marks: "LevelUp {level:2}".</summary>
    public static string[] Reports(this GameClient client, string file) =>
        [
            .. File.ReadLines(client.ReportPath(file))
                .Select(line => Json.ParseObject(line)!.Values.ToArray())
                .Select(fields => $"{fields[1]} {Json.Write(fields[2]).Replace("\"", "")}"),
        ];

    public static string ReportPath(this GameClient client, string file) =>
        Path.Combine(client.DataFolder, "reports", $"{file}.jsonl");

    /// <summary>What an action inside the client adds to the file at once.</summary>
    public static string[] ReportsOf(this GameClient client, string file, Action action)
    {
        var before = client.Reports(file).Length;
        client.Do(action);
        return client.Reports(file)[before..];
    }

    public static void AssertInOrder(this string[] reports, params string[] parts)
    {
        var next = 0;
        foreach (var part in parts)
        {
            next = Array.FindIndex(reports, next, report => report.Contains(part)) + 1;
            Assert.True(next > 0, $"'{part}' is not in its place in:\n{string.Join('\n', reports)}");
        }
    }

    public static void SetOption(this JsonObject tuning, string section, string json) =>
        tuning["options"]![section] = JsonNode.Parse(json);
}
