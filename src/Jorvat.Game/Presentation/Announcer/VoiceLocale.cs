using Jorvat.Game.Ui;

namespace Jorvat.Game.Presentation;

/// <summary>The announcer's lines in one language.</summary>
public sealed record VoiceLocale(Localizer.LocalizationLanguage language, VoiceClip[] clips);
