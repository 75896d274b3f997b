namespace Jorvat.Server.Practice;

/// <summary>An uploaded picture. Its key cannot be guessed, so only those who were given its address see it.</summary>
sealed record StoredPicture(int Id, string Key);
