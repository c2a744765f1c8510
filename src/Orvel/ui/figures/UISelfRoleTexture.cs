namespace Orvel;

/// <summary>Shows the picture of the player's current hero.</summary>
public sealed class UISelfRoleTexture : Component
{
    /// <summary>The first part of the texture's name; the number of the hero's class follows.</summary>
    public string sRoleTexturePrefix = "";

    protected override void OnEnabled()
    {
        if (Node.Get<RawImage>() is { } image && UserFunc.CurRole is { } role)
            UIUtils.SetTexture(image, sRoleTexturePrefix + role.RoleCls);
    }
}
