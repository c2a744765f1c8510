namespace Orvel;

/// <summary>
/// Describes the kinds of instructions and their parameters for stage editors. The game itself leaves
/// <see cref="lstDesc"/> empty.
/// </summary>
public static class BLLInstructionStatic
{
    public sealed class BLLInstructionDesc
    {
        public int nEnum;
        public string sDesc = "";
        public string sMenuEntry = "";
        public BLLParamDesc[] arParams = [];
        public Texture? icon;
    }

    /// <summary>
    /// One parameter: what it means, its type, its default, and the names of its values as "1=name;2=other".
    /// </summary>
    public sealed class BLLParamDesc
    {
        public readonly string desc;
        public readonly string tp;
        public readonly string def;
        public readonly int[] arEnum;
        public readonly string[] arEnumNames;

        public BLLParamDesc(string desc, string tp, string def, string sEnumVN)
        {
            this.desc = desc;
            this.tp = tp;
            this.def = def;
            var values = new FunctionParamSet(sEnumVN).lstParam;
            arEnum = [.. values.Select(value => GameUtils.String2Int(value.name))];
            arEnumNames = [.. values.Select(value => value.ToString())];
        }

        public string EnumV2EnumName(int nEnum) => Array.IndexOf(arEnum, nEnum) is >= 0 and var i ? arEnumNames[i] : "";
    }

    public static readonly List<BLLInstructionDesc> lstDesc = [];

    /// <summary>The <see cref="BLLInstructionDesc.nEnum"/> of each entry of <see cref="lstDesc"/>.</summary>
    public static int[] arInstructionTypeValues = [];

    /// <summary>The number of parameters of each entry of <see cref="lstDesc"/>.</summary>
    public static int[] arInstructionTypeParamCount = [];

    /// <summary>The menu text of each entry of <see cref="lstDesc"/>.</summary>
    public static string[] arInstructionMenuNames = [];

    static BLLInstructionStatic() =>
        StaticState.Register(() =>
        {
            lstDesc.Clear();
            _Arrange();
        });

    public static BLLInstructionDesc? FindByEnumValue(int enumV) => lstDesc.Find(desc => desc.nEnum == enumV);

    public static void _Arrange()
    {
        arInstructionTypeValues = [.. lstDesc.Select(desc => desc.nEnum)];
        arInstructionMenuNames = [.. lstDesc.Select(desc => desc.sMenuEntry)];
        arInstructionTypeParamCount = [.. lstDesc.Select(desc => desc.arParams.Length)];
    }
}
