/*
 * Checks that a material keeps its own values apart from the defaults of its shader and from the
 * materials it was copied from.
 */
namespace Vorn.Tests;

public class MaterialTests
{
    static readonly int color = Shader.Id("_Color");
    static readonly int power = Shader.Id("_RimPower");

    [Fact]
    public void Values_and_own_queue_stay_when_the_shader_changes()
    {
        var plain = new Shader("Plain").Declare("_Color", Color.White);
        var glass = new Shader("Glass", 3000).Declare("_RimPower", 2f);
        var m = new Material(plain);
        Assert.Equal((2000, Color.White), (m.Queue, m.GetColor(color)));

        m.Set(color, Color.Black);
        m.Shader = glass;
        Assert.Equal(3000, m.Queue);
        // The black is only hidden, because this shader does not declare the colour; it is back
        // once the first shader returns. The queue was the shader's until 2450 was set, and from
        // then on it stays.
        Assert.False(m.Has(color));
        Assert.True(m.Has(power));
        Assert.Equal(2, m.GetFloat(power));

        m.Queue = 2450;
        m.Shader = plain;
        Assert.Equal((2450, Color.Black), (m.Queue, m.GetColor(color)));
    }

    [Fact]
    public void A_copied_material_changes_without_the_original_until_it_copies_that_again()
    {
        var m = new Material((Shader?)null) { MainTexture = Texture.White, MainScale = new Vector2(0.5f, 0.25f) };
        var copy = new Material(m) { MainOffset = new Vector2(0.5f, 0) };
        copy.Set(color, Color.Black);
        Assert.Equal(
            (Texture.White, new Vector2(0.5f, 0.25f), new Vector2(0.5f, 0)),
            (copy.MainTexture, copy.MainScale, copy.MainOffset)
        );
        Assert.False(m.Has(color));
        // Copying again replaces everything the copy had changed, so both its colour and its
        // offset are gone.
        copy.CopyFrom(m);
        Assert.Equal((false, Vector2.Zero), (copy.Has(color), copy.MainOffset));
    }

    [Fact]
    public void Property_names_are_case_sensitive() => Assert.NotEqual(Shader.Id("_Color"), Shader.Id("_color"));
}
