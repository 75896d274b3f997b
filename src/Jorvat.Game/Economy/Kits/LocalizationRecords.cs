namespace Jorvat.Game.Economy;

/// <summary>A base kit's texts in one language, and the address of its picture.</summary>
public sealed record LocalizationRecords(string Title, string Body, string Url);
