namespace Jorvat.Server.Pages;

/// <summary>What has become of a form, told on the page that follows it.</summary>
/// <param name="Draft">The fields of a refused form, so that they need not be typed again.</param>
sealed record Notice(string Text, bool IsBad = false, string Draft = "");
