/*
 * Loads JSON templates through UIFormRes and UIScriptInterface and follows the forms made from
 * them through showing, hiding and destruction. Template and Download supply the bundles, and
 * LuaClass makes a script that records its calls, which Told returns and forgets. A test therefore
 * reads Told after each stage to see just the calls since the last reading, and uses Pass where a
 * result needs time.
 */
namespace Orvel.Tests;

/// <summary>Templates from bundles, and forms whose behaviour is written in Lua.</summary>
public class FormTests : UiStage
{
    /// <summary>
    /// The root's size and scale differ from those of a loaded form, so that a test sees them
    /// overwritten. Place names a part that exists, Gap one that does not.
    /// </summary>
    const string Form = """
        { "name": "UITest", "rect": { "anchors": [0,0,1,1], "size": [30,30] }, "scale": [2,2,2], "components": [
            { "type": "UIFormLua", "nodeEvent": "@", "sEventShow": "Opened", "sEventHide": "Closed", "sEventRegainFocus": "Again" },
            { "type": "UILuaNode", "sClassName": "TestLua" } ],
          "nodes": [ { "name": "Place", "components": [ { "type": "UILoadUIObjectFromBundle", "sBundle": "Parts", "sResInBundle": "Part" } ] },
                     { "name": "Gap", "components": [ { "type": "UILoadUIObjectFromBundle", "sResInBundle": "Missing" } ] } ] }
        """;

    [Fact]
    public void Templates_are_loaded_once_and_stand_in_for_their_placeholders()
    {
        Template("UITest", Form);
        Download("ui/parts.bytes", ("Part.node.json", """{ "name": "Other" }"""));
        var form = UIScriptInterface.LoadForm("", "UITest", 1);
        Assert.Equal(
            (view.trAnchorFormModal, "UITest", Vector3.One),
            (form!.Node.Parent, form.Node.Name, form.Node.LocalScale)
        );
        Assert.Equal(canvas.Get<UiRect>()!.Rect, form.Node.Get<UiRect>()!.Rect);
        // The placeholders are replaced only as frames pass. Afterwards one child is left: the
        // part, named after its resource and not after the name inside it, while Gap has gone.
        Pass(0.05f);
        Assert.Equal(
            "Part",
            Assert.Single(Enumerable.Range(0, form.Node.ChildCount).Select(i => form.Node.Child(i).Name))
        );

        var bundle = UIFormRes.LoadBundle("UITest");
        // The stored template changes, but the bundle already loaded is handed out again. Only
        // after ClearAssetBundles does a load see the empty template, hence the child count of 0.
        Template("UITest", "{}");
        Assert.Same(bundle, UIFormRes.LoadBundle("UITest"));
        UIFormRes.ClearAssetBundles();
        Assert.True(form.IsAlive());
        Assert.Equal(0, UIFormRes.LoadUIObjectFromBundle("", "UITest", anchor)!.ChildCount);
    }

    [Fact]
    public void What_cannot_be_loaded_is_named_in_the_log()
    {
        Template("UITest", "{}");
        Assert.Null(UIFormRes.LoadUIObjectFromBundle("UITest", "Nothing", anchor));
        Assert.Null(UIFormRes.LoadUIObjectFromBundle("", "UITest", null));
        Assert.Null(UIScriptInterface.LoadFromBundle("../secret", "x", anchor));
        Assert.Contains("Bundle res cant be loaded:UITest.Nothing", log.Errors);
        Assert.Contains("Anchor is null at LoadUIObjectFromBundle", log.Errors);
        Assert.Equal(["Bundle cant be opened:../secret", "Form cant be shown:x"], log.Errors[^2..]);
    }

    [Fact]
    public void A_scripted_form_hears_of_its_life()
    {
        LuaClass("TestLua", "Opened", "Closed", "Again", "OnClick", "OnDestroy");
        Template("UITest", Form);
        var form = (UIFormLua)UIScriptInterface.LoadForm("", "UITest", 0)!;
        UIScriptInterface.ShowForm(form, 0, new("id=7"));
        // Showing a form that is already shown does not open it again; the script hears the event
        // for regained focus instead.
        view.ShowForm(form, 0, null);
        form.Node.Get<UILuaNode>()!.OnPointerClick(new());
        Assert.Equal("Opened id=7, Again, OnClick", Told());

        form.SetDelayHideByTime(0.5f);
        // The script hears of the closing at once, but the node stays active for the delay of 0.5
        // seconds: still hiding after 0.4, hidden after 0.6.
        form.OnClose();
        Assert.Equal("Closed", Told());
        Pass(0.4f);
        Assert.Equal((UIForm.Hiding, true), (form.eStatus, form.Node.Active));
        Pass(0.2f);
        Assert.Equal((UIForm.Hidden, false), (form.eStatus, form.Node.Active));
        form.SetDelayHideDefault();
        Assert.Equal(0, form.fDelayHide);

        view.ShowForm(form, 0, null);
        Engine.DestroyNow(view);
        // Without a view to hide it, the form just switches its node off, and its status remains
        // Shown.
        form.OnClose();
        Assert.Equal((UIForm.Shown, false), (form.eStatus, form.Node.Active));
    }

    [Fact]
    public void Any_object_can_pass_its_life_on_to_a_script()
    {
        LuaClass("TestLua", "On", "Off", "Start", "Step", "Late", "Scroll");
        Template(
            "UITest",
            """
            { "active": false, "components": [ { "type": "LuaNode", "sClassName": "TestLua" },
              { "type": "UIComponentLua", "nodeEvent": "@", "sEventStart": "Start", "sEventUpdate": "Step", "sEventLateUpdate": "Late",
                "sEventOnEnable": "On", "sEventOnDisable": "Off", "sEventOnScrollView": "Scroll" } ] }
            """
        );
        // The template is inactive, so no event comes before the node is activated below, and On
        // is the first one.
        var node = UIFormRes.LoadUIObjectFromBundle("", "UITest", anchor)!;
        node.Active = true;
        Pass(0.05f);
        node.Send("OnScrollView");
        node.Active = false;
        Assert.Equal("On, Start, Step, Late, Scroll, Off", Told());
    }

    [Fact]
    public void To_a_script_a_component_stands_for_its_object()
    {
        Template("UITest", "{}");
        Make<Image>("image", canvas);
        Assert.Equal(
            "image",
            Lua(
                "return UIFormRes.LoadUIObjectFromBundle('', 'UITest', UIUtils.GetUIRootCanvas():Find('image'):Get(Image)).Parent.Name"
            )
        );
        Lua("UIFormRes.LoadUIObjectFromBundle('', 'UITest', 5)");
        Assert.Contains("Node expected, got number", log.Errors[^1]);
    }
}
