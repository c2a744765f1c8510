using Vorn.Lua;

namespace Orvel;

/// <summary>Recipes: what is made of what.</summary>
[Script]
public sealed partial class ItemTransformConf : Singleton<ItemTransformConf>
{
    Config.ItemTransform? mCombineConf;

    public void SetConfig(Config.ItemTransform table) => mCombineConf = table;
}
