namespace Jorvat.Server.Practice;

/// <summary>An entry of a wall. The picture is the key of an upload, and none once that has been dropped.</summary>
sealed record PracticePost(string Author, string Text, string? Picture, long Posted);
