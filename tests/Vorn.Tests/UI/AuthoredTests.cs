namespace Vorn.Tests;

/// <summary>A form as it stands in a bundle, down to its controls.</summary>
public class AuthoredTests : UiWorld
{
    public sealed class LoginForm : Component
    {
        public Label? ltxtInfo;

        protected internal override void OnCreated() => ltxtInfo!.Text = "请稍候"; // before the label's own OnCreated

        public void OnStart() => Trace.Add("start");

        public void OnLoud(float value) => Trace.Add($"loud {value}");
    }

    sealed class Pictures : UiResources
    {
        /// <summary>
        /// 8 x 8 pixels of four bytes each make 256.
        /// </summary>
        readonly Atlas atlas = new(new(8, 8, new byte[256]));

        /// <summary>
        /// The sprite covers the left half of the texture.
        /// </summary>
        public Pictures() => atlas.Add(new("bar", atlas.Texture, new(0, 0, 4, 8)));

        /// <summary>
        /// Sprite names such as "Login/bar" are split at the slash; the atlas is asked for by the
        /// first part.
        /// </summary>
        public override Atlas? InstanceGetAtlas(string name) => name == "Login" ? atlas : null;
    }

    const string Tree = """
        { "name": "UILogin", "rect": { "anchors": [0,0,1,1] },
          "components": [ { "type": "LoginForm", "ltxtInfo": "@Info" } ],
          "nodes": [
            { "name": "Info", "components": [ { "type": "Label", "Text": "请", "Size": 32, "FitRect": true } ] },
            { "name": "Bar", "rect": { "anchors": [0,1], "pivot": [0,1], "pos": [20,-10], "size": [200,40] },
              "components": [ { "type": "Image", "SpriteName": "Login/bar" }, { "type": "Image", "SpriteName": "Login/none" },
                              { "type": "Slider", "Value": 0.5, "Fill": "@Bar/Fill", "Changed": [ { "to": "@", "call": "OnLoud" } ] } ],
              "nodes": [ { "name": "Fill", "components": [ { "type": "Image", "Kind": "Filled" } ] } ] },
            { "name": "Start", "rect": { "size": [300,90] },
              "components": [ { "type": "Image" }, { "type": "Button", "Clicked": [ { "to": "@", "call": "OnStart" } ] } ] } ] }
        """;

    [Fact]
    public void A_form_from_a_bundle_is_laid_out_drawn_and_answers()
    {
        UiResources.Current = new Pictures();
        var form = Node.Spawn(Pack.Open(("UILogin.node.json", Tree)).Load<Node>("UILogin"), Main.Node)!;
        Assert.Equal(new(1920, 1080), form.Get<UiRect>()!.Rect.Size);
        // The script has replaced the single authored letter, so FitRect measures 3 * 32 = 96
        // across.
        Assert.Equal(new(96, 38.4f), form.Get<LoginForm>()!.ltxtInfo!.Rect.Rect.Size); // three letters of size 32
        var bar = form.Find("Bar")!;
        // The upper left corner of the 1920 x 1080 form is (-960, 540); pos adds (20, -10).
        Assert.Equal(new(-940, 530, 0), bar.LocalPosition);
        Assert.Equal(("bar", 0.5f), (bar.Get<Image>()!.Sprite!.Name, bar.Below<Slider>()!.Fill!.Amount));
        // The second image of Bar names a sprite that the atlas lacks.
        Assert.Single(Log, l => l.Contains("Login/none"));

        Touch((0, 0, 0));
        Touch();
        // The bar begins at x = -940 and is 200 wide, so -790 lies at 150 / 200 = 0.75.
        Touch((0, -790, 510));
        // The authored value of 0.5 set the fill but called no listener, or "loud 0.5" would come
        // first.
        Assert.Equal("start loud 0.75", TakeTrace());
    }
}
