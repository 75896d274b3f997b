/*
 * Checks that the spare code agrees with the game's own types. Data is written by one side and
 * read by the other, and the result has to equal what went in. Two further tests run in an
 * isolated scene: one follows a button click through the static listeners of GUIController, the
 * other follows a label's font through a change of language.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Hangar;
using Jorvat.Game.Tools;
using Jorvat.Game.Ui;
using Jorvat.Scenes.Ui;
using Jorvat.Spares.Data;
using Jorvat.Spares.Foundation;
using Jorvat.Spares.Hangar;
using Jorvat.Spares.Tools;
using Jorvat.Spares.Ui;

namespace Jorvat.Tests.Scenes;

/// <summary>What the spares add to the game's own types has to fit those.</summary>
public class SpareMemberTests
{
    [Fact]
    public void What_they_write_the_game_reads()
    {
        // The round trip is compared as text, so the order of the keys and the form of the numbers
        // count, not just the values. The constant shares its name with the nested class, but new
        // Paint() can only mean the class.
        const string Paint =
            """{"id":4,"hidden":false,"vip":true,"special":false,"availabilityLevel":3,"position":2,"lifetime":60,"damageGain":1.5,"rocketDamageGain":0,"armorGain":2,"rofGain":0,"ircmRofGain":0,"speedGain":0.25,"pricesToGroups":[{"currency":"Gold","value":"7"}]}""";
        var paint = new Paint();
        paint.LoadFromDictionary(Record(Paint));
        Assert.Equal(Paint, Json.Write(paint.ToDictionary()));

        // The ratio is a string, and its trailing zero in 1.50 has to survive.
        var module =
            """{"type":"Armor","primaryParameter":"Armor","secondaryParameter":"Speed","priceRatio":"1.50","prices":[10,20]}""";
        Assert.Equal(module, Json.Write(TankModuleInfos.Module.FromDictionary(Record(module)).ToDictionary()));

        // Writing starts at index 1 to show that the offset is respected. The text is not ASCII,
        // so a letter takes more than one byte in the usual encodings. The tuple is evaluated from
        // left to right, so start has already moved when it is compared with end.
        var bytes = new byte[12];
        var end = 1;
        EventInfo.SerializeString("да", bytes, ref end);
        var start = 1;
        Assert.Equal(("да", end), (EventInfo.DeserializeString(bytes, ref start), start));
        Assert.Equal(Vector3.UnitY, EventInfo.DeserializeVector3(EventInfo.SerializeVector3(0, 1, 0), 0));

        var noon = new DateTime(2026, 5, 1, 12, 0, 0, DateTimeKind.Utc);
        Assert.Equal(noon, MiscTools.TimestampToDate(MiscTools.ConvertToUnixTimestamp(noon), toUTC: true));
    }

    [Fact]
    public void A_click_brings_its_button_until_the_hangar_goes() =>
        Isolated.Run(() =>
        {
            List<string> heard = [];
            var button = Kit.Icon("dot").Named("btnDot").Pressable();
            var menus = SceneObject.Create("Menus").Add(new GUIController());
            GUIController.ListenButtonClickUIItem("btnDot", (name, item) => heard.Add($"{name} {item == button}"));
            GUIController.ButtonClickUIItem(button);

            // The listener was registered through a static method. Once the controller is
            // destroyed, a new one must not inherit it, so the second click leaves the list at one
            // entry.
            menus.DestroyNow();
            SceneObject.Create("Menus").Add(new GUIController());
            GUIController.ButtonClickUIItem(button);

            Assert.Equal(["btnDot True"], heard);
        });

    [Fact]
    public void A_label_takes_the_font_of_each_new_language() =>
        Isolated.Run(() =>
        {
            LanguageFonts.Register();
            SceneObject.Create("Localizer").Add<Localizer>();
            // The label starts in bold so that the change to the regular font shows. The agent is
            // added before the label is spawned and then gets five ticks to act.
            var label = new SceneObject("Label").Add(new Label { Font = Font.Bold });
            label.SceneObject.Add(new LocalizationFontAgent());
            label.SceneObject.Spawn();
            Isolated.Tick(5);
            Assert.Equal(Font.Regular, label.Font);

            Localizer.Language = Localizer.LocalizationLanguage.Korean;
            Isolated.Tick(5);
            Assert.Equal(Resources.Load<Font>("Common/Fonts/fntKorean"), label.Font);
        });

    static Dictionary<string, object?> Record(string json) => (Dictionary<string, object?>)Json.Parse(json)!;

    sealed class Paint : BodykitInEditor;
}
