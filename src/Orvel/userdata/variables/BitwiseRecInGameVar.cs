namespace Orvel;

/// <summary>
/// Many flags in consecutive variables of the player, a hundred in each: things that are done or have been seen.
/// </summary>
public sealed class BitwiseRecInGameVar
{
    public const int INDEX_PER_VAR = 100;

    // In each variable, the flags 0 to 29 are in Val32, 30 to 91 in Val64, and 92 to 99 in a number in the text Val.
    const int InLong = 30;
    const int InText = 92;

    public int nStartVarIdx;
    public int nMaxBitIdx = 100;

    public bool CheckByIdx(int bitidx)
    {
        if (!Has(bitidx) || UserFunc.GetVariable(VariableOf(bitidx)) is not { src: var record })
            return false;

        return (bitidx % INDEX_PER_VAR) switch
        {
            < InLong and var k => GameUtils.TestBit(record.Val32, k),
            < InText and var k => GameUtils.TestBitL(record.Val64, k - InLong),
            var k => GameUtils.TestBit(Number(record.Val.ToStringUtf8()), k - InText),
        };
    }

    /// <summary>Sets a flag and sends it to the server, unless it was set already.</summary>
    public void MarkOneByIdx(int bitidx)
    {
        if (!CheckByIdx(bitidx))
            Mark(bitidx, true);
    }

    public void MarkZeroByIndex(int bitidx) => Mark(bitidx, false);

    void Mark(int bitidx, bool on)
    {
        if (!Has(bitidx))
            return;

        int idx = VariableOf(bitidx);
        int k = bitidx % INDEX_PER_VAR;
        var record = UserFunc.GetVariable(idx)?.src;
        int number = record?.Val32 ?? 0;
        long wide = record?.Val64 ?? 0;
        string text = record?.Val.ToStringUtf8() ?? "0";
        if (k < InLong)
            number = GameUtils.SetBit(number, k, on);
        else if (k < InText)
            wide = GameUtils.SetBitL(wide, k - InLong, on);
        else
            text = GameUtils.SetBit(Number(text), k - InText, on).ToString();
        GameSend.SendVariableStringAndUpdate(idx, number, wide, text);
    }

    bool Has(int bitidx) => (uint)bitidx < nMaxBitIdx;

    int VariableOf(int bitidx) => nStartVarIdx + bitidx / INDEX_PER_VAR;

    static int Number(string text) => int.TryParse(text, out int number) ? number : 0;
}
