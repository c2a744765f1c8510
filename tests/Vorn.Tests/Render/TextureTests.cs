/*
 * Checks that pixels come back from PNG unchanged, and that damaged data gives null instead of an
 * exception.
 */
namespace Vorn.Tests;

public class TextureTests
{
    [Fact]
    public void A_picture_survives_png_with_its_lowest_row_first()
    {
        byte[] pixels = [1, 2, 3, 255, 4, 5, 6, 128, 7, 8, 9, 0, 10, 11, 12, 255, 13, 14, 15, 255, 16, 17, 18, 255];
        var back = Texture.Read(new Texture(2, 3, pixels).ToPng(), "two by three")!;
        Assert.Equal((2, 3, "two by three"), (back.Width, back.Height, back.Name));
        Assert.Equal(pixels, back.Pixels!);
    }

    [Fact]
    public void A_broken_picture_file_gives_no_texture()
    {
        byte[] png = new Texture(8, 8, new byte[256]).ToPng();
        Assert.Null(Texture.Read(png[..40], "cut"));
        Assert.Null(Texture.Read([], "empty"));
        // This is the highest byte of the width in the header, so 8 becomes 16777224.
        png[16] = 1; // a width of 16 million
        Assert.Null(Texture.Read(png, "huge"));
    }
}
