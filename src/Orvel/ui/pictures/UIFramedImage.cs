namespace Orvel;

/// <summary>Shows one of several sprites by number: digits, frames, ranks.</summary>
public class UIFramedImage : Image
{
    /// <summary>Atlas and sprite, joined by "/" or ".".</summary>
    public List<string> lstSprite = [];

    /// <summary>Whether the image takes the size of each sprite that it shows.</summary>
    public bool bAutoMakePixPerfect;
    public int nCurrentSel;

    [NotData]
    public string sLastSpriteName = "";

    public int Count => lstSprite.Count;

    protected override void OnCreated()
    {
        if (Sprite == null)
            SetSprite(nCurrentSel);
    }

    public void SetSprite(int i)
    {
        if (i < 0 || i >= Count)
            return;

        nCurrentSel = i;
        if (lstSprite[i] == sLastSpriteName)
            return;

        UIUtils.SetAtlasAndSprite(this, lstSprite[i]);
        sLastSpriteName = lstSprite[i];
        if (bAutoMakePixPerfect)
            SetNativeSize();
    }

    // Without a sprite, a plain image would draw a white block.
    protected override void Fill(UiMesh mesh)
    {
        if (Sprite != null)
            base.Fill(mesh);
    }
}
