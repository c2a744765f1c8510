/*
 * Builds a shop form in code, together with the canvas and the view that show it. Build makes the
 * root, an orthographic camera, the main canvas and a second one ordered above it, then passes the
 * form from Shop to UIView.ShowForm. Shop lays out the heading, the clipped window and the
 * scrolling list, and gives ShopForm the list and the goods. Row makes the template from which the
 * list duplicates its rows.
 */
using System.Numerics;
using Vorn;

namespace Orvel.Showcase;

/// <summary>
/// A form with a list, a question over it, a wait, and a message. The scene plays by itself until the mouse is clicked.
/// </summary>
static class FormsScene
{
    /// <summary>
    /// Ten rows of 110 make at least 1100, more than the window's 796, so the list has to scroll.
    /// The prices lie on both sides of the 500 coins in the heading.
    /// </summary>
    static readonly (string Name, string What, int Price)[] goods =
    [
        ("护臂", "熟皮，里子是粗陶片", 120),
        ("火折子", "风里也点得着", 15),
        ("窑灰", "一把撒出去，三步看不见人", 40),
        ("草药", "苦，但是管用", 60),
        ("瓦匠的绳子", "十丈长，从没断过", 90),
        ("釉彩护符", "据说能挡一次", 320),
        ("旧地图", "北窑的路还对，南窑的塌了", 75),
        ("铁钉", "一包二十枚", 8),
        ("灶婆的饼", "凉了更硬", 12),
        ("青鸢的羽毛", "不卖给你，只给你看看", 9999),
    ];

    public static void Build()
    {
        UIResLoader.CreateInstance();
        var root = new Node("UIRoot") { LocalPosition = new Vector3(0, 100, 0) };
        var eye = new Node("Camera", root).Add<Camera>();
        eye.Ortho = true;
        eye.OrthoSize = 5;
        eye.Mask = 0;
        eye.Background = Palette.Night;
        Node main = Ui.Canvas(eye, 0);
        main.Name = "Canvas_Main";
        main.MoveUnder(root, true);
        Node fit = Ui.Stretch("Canvas_Fit", main);
        Node above = Ui.Stretch("Anchor_Center_Up", main);
        var top = above.Add<Canvas>();
        top.OwnOrder = true;
        top.Order = 1700;

        var view = Ui.Stretch("View", fit).Add<UIView>();
        view.trAnchorForm = Ui.Stretch("Forms", view.Node);
        view.trAnchorFormModal = Ui.Stretch("Modal", view.Node);
        view.ShowForm(Shop(view.trAnchorForm), 0, null);
    }

    static ShopForm Shop(Node above)
    {
        Node form = Ui.Stretch("Shop", above);
        // Stays inactive while its parts are added and their fields set, and is handed to ShowForm
        // in that state.
        form.Active = false;
        var canvas = form.Add<Canvas>();
        canvas.OwnOrder = true;
        canvas.Order = 1;
        Ui.Panel(form, 360, 60, 1200, 960, Palette.Ink with { A = 0.88f }, Palette.Paper with { A = 0.55f });
        Ui.Text(form, 412, 92, 600, 80, "瓦市", 48, Palette.Paper);
        Ui.Text(form, 908, 92, 600, 80, "<color=#FFC65A>500</color> 铜钱", 34, Palette.Paper, Align.Right);

        Node window = Ui.Area(form, "Window", 400, 190, 1120, 796);
        window.Add<ClipArea>();
        window.Add<UIEmptyGraphic>(); // takes the pointer between the rows
        Node rows = Ui.Area(window, "Rows", 0, 0, 1120, 100);
        // With the pivot at the top edge the content grows downward as rows are added. 398 is half
        // the window's 796, which puts that edge at the window's top.
        rows.Get<UiRect>()!.Pivot = new Vector2(0.5f, 1);
        rows.LocalPosition = new Vector3(0, 398, 0);
        var column = rows.Add<UISizer>();
        column.dir = UISizer.eAxis.vertical;
        column.align = UISizer.eAlign.left_top;
        column.padding = 12;
        var list = rows.Add<UIList>();
        list.bAutoCallReposition = true;
        list.mDuplicateFrom = Row(rows);
        window.Add<ScrollView>().Content = rows;

        var shop = form.Add<ShopForm>();
        shop.List = list;
        shop.Goods = goods;
        return shop;
    }

    static ShopRow Row(Node above)
    {
        Color fill = Palette.DeepGlaze with { A = 0.9f };
        Image back = Ui.Panel(above, 0, 0, 1120, 110, fill, Palette.Paper with { A = 0.4f });
        back.Node.Name = "Row";
        var row = back.Node.Add<ShopRow>();
        row.Name = Ui.Text(back.Node, 40, 12, 600, 50, "", 34, Palette.Paper);
        row.What = Ui.Text(back.Node, 40, 60, 640, 36, "", 22, Palette.Straw);
        row.Price = Ui.Text(back.Node, 640, 0, 220, 110, "", 34, Palette.Flame, Align.Right);
        Image buy = Ui.Panel(back.Node, 890, 17, 200, 76, Palette.Ember, Palette.Bone);
        Ui.Text(buy.Node, 0, 0, 200, 76, "买下", 30, Palette.Ink, Align.Center);
        // The call is kept as a node and a method name, so ShopRow has to sit on that very node;
        // nameof keeps the name right when Ask is renamed.
        buy.Node.Add<Button>().Clicked.Authored.Add(new AuthoredCall { to = back.Node, call = nameof(ShopRow.Ask) });
        buy.Node.Add<PressedSmaller>();
        return row;
    }
}
