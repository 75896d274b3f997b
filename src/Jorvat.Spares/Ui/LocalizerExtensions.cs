/*
 * Holds the registered agents and hands them the current font when the language changes. The event
 * is subscribed to only while the list has entries.
 */
using Jorvat.Game.Ui;

namespace Jorvat.Spares.Ui;

/// <summary>Keeps the font agents up to date.</summary>
public static class LocalizerExtensions
{
    static readonly List<LocalizationFontAgent> fontAgents = [];

    extension(Localizer)
    {
        public static void AddFontAgent(LocalizationFontAgent agent)
        {
            // Tested before the add, so that only the first agent subscribes.
            if (fontAgents.Count == 0)
                Dispatcher.Subscribe(EventId.OnLanguageChange, OnLanguageChange);
            fontAgents.Add(agent);
            // Spares a late agent the wait for the next language change.
            if (Localizer.Loaded)
                agent.SetFontData(Localizer.CurrentFontData);
        }

        public static void RemoveFontAgent(LocalizationFontAgent agent)
        {
            // Remove returns false for an unknown agent, so a repeated removal does not
            // unsubscribe again.
            if (fontAgents.Remove(agent) && fontAgents.Count == 0)
                Dispatcher.Unsubscribe(EventId.OnLanguageChange, OnLanguageChange);
        }

        public static void InformFontAgents() =>
            fontAgents.ForEach(agent => agent.SetFontData(Localizer.CurrentFontData));
    }

    static void OnLanguageChange(EventId id, EventInfo? info) => Localizer.InformFontAgents();
}
