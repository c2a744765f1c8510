/*
 * These tests build small trees of nodes under the stage's canvas, let a list copy rows or a
 * layout helper place children, and compare names, positions and sizes with numbers worked out by
 * hand. Layout mostly happens in a frame, so a short Pass stands between building and checking.
 * Hidden or empty children are mixed in on purpose, because they must not take a place. The same
 * object is often changed and checked several times, so later assertions in a test depend on the
 * earlier steps.
 */
namespace Orvel.Tests;

/// <summary>Rows copied from a template, and the helpers that lay children out.</summary>
public class ListTests : UiStage
{
    /// <summary>
    /// Hidden rows stay in lstItems for reuse, so they are filtered out here; the order is that of
    /// the list.
    /// </summary>
    string Names(UIList list) =>
        string.Join(" ", list.lstItems.Where(row => row.Node.Active).Select(row => row.Node.Name));

    [Fact]
    public void Rows_are_copied_once_and_come_back_in_their_order()
    {
        var holder = new Node("list", canvas);
        var template = Make<UIListItem>("Item", holder, x: 30, y: 7);
        template.Node.LocalScale = new(2);
        var list = holder.Add<UIList>();
        // The argument is the number of rows wanted, not the number to add. Copies keep the
        // template's parent, place and scale, and the template itself is hidden.
        list.Duplicate(3);
        Assert.Equal("Item:000 Item:001 Item:002", Names(list));
        Assert.Equal(
            (holder, new(30, 7, 0), new Vector3(2)),
            (list.At(2)!.Node.Parent, list.At(2)!.Node.LocalPosition, list.At(2)!.Node.LocalScale)
        );
        Assert.False(template.Node.Active);

        var second = list.At(1);
        // Going down to one row hides the others, and At then gives null for them. Appending must
        // bring back the very object that was hidden, not a new copy.
        list.Duplicate(1);
        Assert.Equal(("Item:000", null, list.At(0)), (Names(list), list.At(1), list.GetLast()));
        Assert.Same(second, list.DuplicateAppendOne());
        // A row that is not in the list, and null too, gives 0, the same as the first row, so 0
        // alone does not prove membership.
        Assert.Equal((1, 0, 0), (list.IndexOf(second), list.IndexOf(template), list.IndexOf(null)));

        list.Duplicate(1);
        // The frame that follows lets the destruction take effect. Two children remain, the
        // visible row and the template, which must survive although it is hidden as well.
        list.DestroyAllHiddenChild();
        Pass(0.05f);
        Assert.Equal((1, 2), (list.ActiveCount, holder.ChildCount));
        list.Duplicate(2);
        Assert.Equal("Item:000 Item:001", Names(list));
        // A negative number counts as none.
        list.Duplicate(-4);
        Assert.Equal(0, list.ActiveCount);
    }

    [Fact]
    public void A_list_can_be_filled_before_it_is_shown()
    {
        var holder = new Node("list", canvas) { Active = false };
        Make<UIListItem>("Item", holder);
        var list = holder.Add<UIList>();
        list.Duplicate(2);
        holder.Active = true;
        // The two rows made while the holder was off must be known to the list when it wakes, so
        // only the third is added and no name appears twice.
        list.Duplicate(3);
        Assert.Equal("Item:000 Item:001 Item:002", Names(list));
    }

    [Fact]
    public void A_list_without_a_template_stays_empty()
    {
        var bare = new Node("bare", canvas).Add<UIList>();
        bare.Duplicate(2);
        Assert.Null(bare.DuplicateAppendOne());
        Assert.Equal(0, bare.ActiveCount);
    }

    /// <summary>
    /// Counts the calls that the list makes to its layout, without moving anything.
    /// </summary>
    sealed class Counter : UIWidgetRepositioner
    {
        public int Times;

        public override void Reposition() => Times++;
    }

    [Fact]
    public void A_new_number_of_rows_has_the_list_laid_out()
    {
        var holder = new Node("list", canvas);
        Make<UIListItem>("Item", holder);
        var (list, layout) = (holder.Add<UIList>(), holder.Add<Counter>());
        list.bAutoCallReposition = true;
        // The second 3 changes nothing and must not cause a layout, which leaves two calls, for 3
        // and for 1.
        foreach (int rows in (int[])[3, 3, 1])
            list.Duplicate(rows);
        Assert.Equal(2, layout.Times);
    }

    [Theory]
    [InlineData("vertical", "center", "60 10 -20", 120)]
    [InlineData("vertical", "left_top", "0 -50 -80", 120)]
    [InlineData("vertical", "right_bottom", "120 70 40", 120)]
    [InlineData("horizontal", "left_top", "0 50 120", 160)]
    [InlineData("horizontal", "center", "-80 -30 40", 160)]
    [InlineData("none", "center", "5 5 5", 10)]
    public void A_stack_follows_what_its_children_draw(string dir, string align, string edges, float length)
    {
        var sizer = Make<UISizer>("sizer", canvas, 10, 10);
        (sizer.dir, sizer.align, sizer.padding) = (
            Enum.Parse<UISizer.eAxis>(dir),
            Enum.Parse<UISizer.eAlign>(align),
            10
        );
        bool down = dir != "horizontal";
        Vector2[] sizes = [new(40, 40), new(60, 20), new(40, 40)];
        // Each row starts with its top at 5 whatever its height, which is where the case without a
        // direction must find it.
        var rows = sizes
            .Select((size, i) => Make<Image>($"row{i}", sizer.Node, size.X, size.Y, 3, 5 - size.Y / 2))
            .ToList();
        Make<UiRect>("empty", sizer.Node).Node.Index = 1; // takes no room in a column
        if (!down)
            Engine.DestroyNow(sizer.Node.Child(1));
        // A hidden child must add neither its size nor a gap.
        Make<Image>("off", sizer.Node).Node.Active = false;
        int told = 0;
        sizer.onReposition = () => told++;
        Pass(0.05f);
        sizer.Reposition(); // once more: nothing moves any further

        Assert.Equal(
            edges,
            string.Join(
                " ",
                rows.Select(row =>
                    MathF.Round(
                        down ? row.Node.LocalPosition.Y + row.Rect.Rect.Top : row.Node.LocalPosition.X + row.Rect.Rect.X
                    )
                )
            )
        );
        var own = sizer.Node.Get<UiRect>()!.Rect;
        // One report comes from the frame and one from the direct call, so two are expected, also
        // when the direction is none.
        Assert.Equal((length, 2), (MathF.Round(down ? own.Height : own.Width), told));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(0.5f)]
    [InlineData(1)]
    public void A_stack_stands_right_at_once_whatever_its_children_are_anchored_to(float anchor)
    {
        var sizer = Make<UISizer>("sizer", canvas, 10, 10);
        (sizer.dir, sizer.align) = (UISizer.eAxis.vertical, UISizer.eAlign.left_top);
        sizer.AutoPivotByAlignDir();
        var rows = Enumerable.Range(0, 2).Select(i => Make<Image>($"row{i}", sizer.Node, 40, 100)).ToList();
        // The sizer grows when it is laid out, and anchored children move with its edges. The
        // centres must still be at -50 and -150, half of each 100 high row below its top.
        foreach (var row in rows)
            row.Rect.AnchorMin = row.Rect.AnchorMax = new(anchor);
        Pass(0.05f);
        Assert.Equal([-50, -150], rows.Select(row => MathF.Round(row.Node.LocalPosition.Y)));
    }

    [Fact]
    public void A_stack_can_be_sorted_named_and_laid_out_later()
    {
        var sizer = Make<UISizer>("sizer", canvas);
        sizer.dir = UISizer.eAxis.horizontal;
        sizer.align = UISizer.eAlign.left_top;
        sizer.sortName = true;
        var rows = "bCa".Select(c => Make<Image>(c.ToString(), sizer.Node, 10, 10).Node).ToArray();
        Pass(0.05f);
        // Sorted without regard to case the order is a, b, C, with centres at 5, 15 and 25. By
        // character code C would come first.
        Assert.Equal([15, 25, 5], rows.Select(row => row.LocalPosition.X));

        // An assigned list takes the place of the children and of the sorting: C goes to 5 and b
        // to 15, the null is skipped, and a, which is not in it, keeps its 5.
        sizer.mChildrenAssign = [rows[1], null, rows[0]];
        sizer.RepositionNextFrame();
        // Nothing has moved yet, as the layout waits for a later frame.
        Assert.Equal(25, rows[1].LocalPosition.X);
        Pass(0.1f);
        Assert.Equal([15, 5, 5], rows.Select(row => MathF.Round(row.LocalPosition.X)));
        sizer.AutoPivotByAlignDir();
        // Only the pivot along the line follows the alignment; across it the middle is kept.
        Assert.Equal(new Vector2(0, 0.5f), sizer.Node.Get<UiRect>()!.Pivot);
    }

    /// <summary>
    /// The numbers are the place of the fourth cell and the size of the grid. Filled by rows it
    /// starts the second row, 50 below the first cell; filled by columns it starts the second
    /// column, 100 to the right. A place is the corner of the cell plus half of the 80 by 40 image,
    /// hence 40 and -20.
    /// </summary>
    [Theory]
    [InlineData("Horizontal", 40, -70, 300, 100)]
    [InlineData("Vertical", 140, -20, 200, 150)]
    public void A_grid_fills_line_after_line(string arrangement, float x, float y, float width, float height)
    {
        var grid = Make<UIGridSimple>("grid", canvas);
        grid.arrangement = Enum.Parse<UIGridSimple.Arrangement>(arrangement);
        grid.maxPerLine = 3;
        grid.cellWidth = 100;
        grid.cellHeight = 50;
        // Being first in the tree and hidden, it would shift every index below if it were counted.
        Make<Image>("off", grid.Node).Node.Active = false;
        var cells = Enumerable.Range(0, 5).Select(i => Make<Image>($"{i}", grid.Node, 80, 40).Node).ToArray();
        foreach (var cell in cells)
            cell.Get<UiRect>()!.AnchorMin = cell.Get<UiRect>()!.AnchorMax = new(0, 1); // they move with the grid's edge
        Pass(0.05f);
        Assert.Equal((new(40, -20, 0), new Vector3(x, y, 0)), (cells[0].LocalPosition, cells[3].LocalPosition));
        Assert.Equal(new Vector2(width, height), grid.Node.Get<UiRect>()!.Rect.Size);
        Assert.Equal(cells[4], grid.GetChild(4));
        Assert.Null(grid.GetChild(5));
        Assert.Null(grid.GetChild(-1));
        Assert.Equal(3, grid.GetIndex(cells[3]));
        Assert.Equal(-1, grid.GetIndex(grid.Node));

        Engine.DestroyNow(cells[0]);
        Pass(0.05f);
        // The grid does not close the gap by itself. A new layout would have made this cell the
        // third one and moved it to x 240 or 40.
        Assert.Equal(x, cells[3].LocalPosition.X);
        grid.repositionNow = true;
        Pass(0.05f);
        Assert.Equal(new(40, -20, 0), cells[1].LocalPosition);
        // The grid switches itself off after its work, and repositionNow is enough to have it done
        // again.
        Assert.False(grid.Active);
    }

    [Fact]
    public void Children_take_the_places_of_markers_and_go_round_again()
    {
        var marks = Stretch("marks", canvas);
        foreach (float x in (float[])[-50, 50])
            Make<UiRect>("mark", marks, x: x).Node.LocalScale = new(0.5f);
        var holder = new Node("list", canvas);
        var children = Enumerable.Range(0, 5).Select(i => new Node($"{i}", holder)).ToArray();
        var places = holder.Add<UISetChildListPosition>();
        places.trPosListParent = marks;
        // With two markers, child i takes marker i % 2 and moves on by 300 for each full round:
        // child 4 stands at -50 + 2 * 300 = 550.
        places.fWarpLocalX = 300;
        places.bApplyScale = true;
        Pass(0.05f);
        Assert.Equal(
            [-50, 50, 250, 350, 550],
            children.Select(child => MathF.Round(canvas.PointToLocal(child.Position).X))
        );
        Assert.Equal((new(0.5f), false), (children[4].LocalScale, places.Active));
    }
}
