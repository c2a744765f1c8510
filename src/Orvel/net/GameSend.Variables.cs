/*
 * Sets variables on the server with EVENT_VARIABLE_SET: the index in ArgA, the values in ArgB,
 * Arg64 and ArgStr. The plain senders only make the request. Those ending in AndUpdate go through
 * SendAndUpdate, which makes the same request and then stores a matching record in the current
 * user's variables.
 */
using Google.Protobuf;

namespace Orvel;

public static partial class GameSend
{
    public static void SendVariable(int idx, int num) => SendEvent2(EVENT_VARIABLE_SET, idx, num);

    public static void SendVariable64(int idx, int v32, long l64) => SendEvent64(EVENT_VARIABLE_SET, idx, v32, l64);

    public static void SendVariableString(int idx, int v32, long l64, string str) =>
        Send(
            new()
            {
                Idx = EVENT_VARIABLE_SET,
                ArgA = idx,
                ArgB = v32,
                Arg64 = l64,
                ArgStr = str,
            }
        );

    // These three also set the local variable at once; the server's record replaces it when it comes.

    public static void SendVariableAndUpdate(int idx, int num) => SendAndUpdate(idx, num, 0, "");

    public static void SendVariable64AndUpdate(int idx, int v32, long v64) => SendAndUpdate(idx, v32, v64, "");

    public static void SendVariableStringAndUpdate(int idx, int v32, long v64, string str) =>
        SendAndUpdate(idx, v32, v64, str);

    static void SendAndUpdate(int idx, int v32, long v64, string text)
    {
        // Without a client or a user the request is not made either, whereas the plain senders do
        // not check this.
        if (GameContext.mClient == null || UserSelf.Cur is not { } user)
            return;

        SendVariableString(idx, v32, v64, text);
        // The record replaces all values together: SendVariableAndUpdate(7, 5) stores 5 with a
        // 64-bit value of 0 and an empty text.
        user.mVar.AddUpdate(
            new GameVariable(
                new()
                {
                    Id = idx,
                    Idx = idx,
                    Val32 = v32,
                    Val64 = v64,
                    Val = ByteString.CopyFromUtf8(text),
                }
            ),
            0,
            false
        );
    }
}
