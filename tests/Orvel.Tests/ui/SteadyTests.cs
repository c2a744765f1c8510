/*
 * Checks that widgets left open on a screen do not allocate from frame to frame. One test finds
 * the widget types by reflection and steps them one at a time on the canvas; the other keeps a
 * scrolling list, a countdown and a money display running together. Both let some frames pass
 * first, then hand a stretch of frames to Steady.Bytes and expect zero.
 */
using System.Reflection;
using Vorn.Tests;

namespace Orvel.Tests;

/// <summary>Widgets on screens that may stay open for minutes.</summary>
public class SteadyTests : TouchStage
{
    [Fact]
    public void Widgets_that_wait_allocate_nothing()
    {
        // A type is left out when the OnStep it has is the one declared by Component itself. If no
        // OnStep is found the comparison is with null, which also differs, so such a type stays
        // in.
        var waiting = typeof(UICountDown)
            .Assembly.GetTypes()
            .Where(type =>
                type.IsSubclassOf(typeof(Component))
                && !type.IsAbstract
                && type.Name.StartsWith("UI", StringComparison.Ordinal)
            )
            .Where(type =>
                type.GetMethod(
                    "OnStep",
                    BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.Public
                )?.DeclaringType != typeof(Component)
            )
            .ToList();
        var guilty = new List<string>();
        foreach (var type in waiting)
        {
            var node = new Node(type.Name, canvas);
            node.Add<UiRect>();
            node.Add(type);
            Pass(0.1f);
            long bytes = Steady.Bytes(() => Pass(0.2f));
            if (bytes > 0)
                guilty.Add($"{type.Name} {bytes}");
            Engine.DestroyNow(node);
        }
        // Guards against a search that finds nothing: with no types there would be no guilty ones
        // either, and the test would pass.
        Assert.True(waiting.Count > 20);
        Assert.Equal("", string.Join(", ", guilty));
    }

    [Fact]
    public void Widgets_at_work_allocate_only_new_texts()
    {
        Node holder = Widget<UIList>().Node;
        holder.Active = false;
        new Node("Panel", holder).Add<UICurveScrollSubPanel>().Node.Add<Canvas>();
        var scroll = holder.Add<UICurveScroll>();
        scroll.mList = holder.Get<UIList>();
        scroll.fSpace = 0.25f;
        holder.Active = true;
        scroll.Duplicate(5);
        var countdown = Widget<UICountDown>();
        countdown.ltxtuitxt = Widget<UITextLocalize>();
        countdown.SetCountDownSecond(5000);
        var money = Widget<UIMoneyPl>();
        (money.ltxtGold, money.ltxtYB, money.ltxtEnergy) = (
            Widget<UITextLocalize>(),
            Widget<UITextLocalize>(),
            Widget<UITextLocalize>()
        );
        Pass(1);
        Assert.Equal(
            0,
            Steady.Bytes(() =>
            {
                // The target flips with the current position, so each call of this block sets the
                // list moving.
                scroll.smPos.Animate(scroll.smPos.fCur > -0.2f ? -0.5f : 0, 4);
                Pass(0.4f);
            })
        );
    }
}
