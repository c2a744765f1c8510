/*
 * Checks that a fraction beyond one, here 3, gives the end colour.
 */
namespace Vorn.Tests;

public class ColorTests
{
    [Fact]
    public void Lerp_holds_its_ends() => Assert.Equal(Color.White, Color.Lerp(Color.Black, Color.White, 3f));
}
