using Jorvat.Engine.Interface;

namespace Jorvat.Art.Sprites;

/// <summary>The atlas that every page and the battle screen draw from. A new topic of sprites adds its line here.</summary>
static class InterfaceSprites
{
    public static Recipe Recipe => SpriteSheet.Recipe(SpriteAtlas.SharedName, ["Sprites", ClanSprites.Drawing], Paint);

    static void Paint(SpriteSheet sheet)
    {
        SkinSprites.Paint(sheet);
        IconSprites.Paint(sheet);
        MoneySprites.Paint(sheet);
        EquipmentSprites.Paint(sheet);
        BattleSprites.Paint(sheet);
        LessonSprites.Paint(sheet);
        ClanSprites.Paint(sheet);
        NetworkSprites.Paint(sheet);
        FlagSprites.Paint(sheet);
        EmblemSprites.Paint(sheet);
        AvatarSprites.Paint(sheet);
    }
}
