using Vorn.Lua;

namespace Orvel;

/// <summary>The root of a model: its parts with materials of their own, its places for effects, its main animation.</summary>
[Script]
public partial class GameModel : Component
{
    /// <summary>None before DoInit was asked for them.</summary>
    public ModelTagPoint[]? arModelTagPt;
    public EfBind[] arEfBind = [];
    public GameModelPart[] arPart { get; set; } = [];
    public ClipPlayer? anmMain;
    /// <summary>As the object was when the component was made.</summary>
    public Vector3 vOriScale { get; set; }
    public float fAnmFrameLenCached = 50;

    public virtual void DoInit(GameModelStartParams msp) { }
    public virtual void RefreshParts() { }
    public static void ValidateMaterialShader(Material? mtrl, ebValidatePartShaderMethod meth) { }
    public static void ValidateMaterialShaderForAllSubObjects(Node go, ebValidatePartShaderMethod meth) { }
    public Node? GetChild(string? sObj) => null;
    public Node? FindBone(string sName) => null;
    public ModelTagPoint? GetTagPointByName(string sName) => arModelTagPt == null ? null : Array.Find(arModelTagPt, point => point.sName == sName);
    public void Hide() => Node.Active = false;
    public void Show() => Node.Active = true;
    public void EnableAllRigidBody() { }
    public void DisableAllRigidBody() { }
    public void _RebindEfBind(Node? trPubParent) { }
}
