using Jorvat.Game.Hangar;
using Jorvat.Game.Tools;
using Jorvat.Game.Ui;

namespace Jorvat.Scenes.Ui;

/// <summary>The hangar's header, main menu and drawer, and the pager to which all other pages are added.</summary>
public sealed partial class HangarFrame
{
    readonly SceneObject pageParent = new("Pages");
    readonly GUIPager pager;
    readonly List<(string Page, SceneObject Piece)> sharedPieces = [];
    readonly List<(string Page, SceneObject Button)> openers = [];

    public HangarFrame()
    {
        var dimming = Kit.Page("BlackAlphaLayer", Kit.Dimmer()).OnLayer(DrawLayer.Dimming).Hidden();
        pager = Kit.Group("GUIPager").Add(new GUIPager { pages = [], blackAlphaLayer = dimming.SceneObject });
        Menu = BuildHeader(out var header);
        Camera = Kit.Root(
            "UICamera",
            Kit.Group("GUIController").Add<GUIController>(),
            Menu,
            pageParent,
            header,
            dimming,
            MessageBoxWindow.Build(),
            pager
        );
        Camera.Origin = Anchor.MiddleLeft;
        AddMainMenu();
        AddPage(GUIPager.QuitGame);
    }

    public UiCamera Camera { get; }
    public SceneObject Root => Camera.SceneObject;
    public MenuController Menu { get; }

    /// <summary>
    /// Gives an object that is always active, for the page's component. The content stands in its child "Wrapper",
    /// which is as large as the screen and which the pager switches.
    /// </summary>
    public SceneObject AddPage(string name, params SceneEntity[] content)
    {
        var wrapper = Kit.Page("Wrapper", content).Hidden().SceneObject;
        var holder = pageParent.AddChild(Kit.Group(name, wrapper));
        pager.pages =
        [
            .. pager.pages,
            new()
            {
                name = name,
                objects = [wrapper],
                queueablePage = holder,
            },
        ];
        Connect();
        return holder;
    }

    /// <summary>A page that lies above the header and the dimming layer.</summary>
    public SceneObject AddWindow(string name, params SceneEntity[] content) =>
        AddPage(name, content).OnLayer(DrawLayer.Window);

    /// <summary>Shows one piece on several pages, whenever those are added. A piece without a parent gets a screen of its own.</summary>
    public T ShowOn<T>(T piece, params string[] pageNames)
        where T : SceneEntity
    {
        if (piece.Object().Parent is null)
            pageParent.Holding(Kit.Page("Shared", piece));
        sharedPieces.AddRange(pageNames.Select(page => (page, piece.Hidden().Object())));
        Connect();
        return piece;
    }

    /// <summary>Keeps a button hidden unless the page that it opens is added.</summary>
    public T Opening<T>(string pageName, T button)
        where T : SceneEntity
    {
        openers.Add((pageName, button.Hidden().Object()));
        Connect();
        return button;
    }

    public GUIPager.Page? PageNamed(string name) => Array.Find(pager.pages, page => page.name == name);

    void Connect()
    {
        foreach (var page in pager.pages)
        {
            page.objects = [.. page.objects, .. Take(sharedPieces, page.name)];
            MiscTools.SetObjectsActivity(Take(openers, page.name), true);
        }
    }

    static SceneObject[] Take(List<(string Page, SceneObject Piece)> waiting, string page)
    {
        SceneObject[] taken = [.. waiting.Where(entry => entry.Page == page).Select(entry => entry.Piece)];
        waiting.RemoveAll(entry => entry.Page == page);
        return taken;
    }
}
