using System.Net;

namespace Orvel.StandIn;

/// <summary>Status and body of one answer over HTTP.</summary>
readonly record struct ApiReply(int Status, byte[] Body)
{
    public ApiReply(HttpStatusCode status, byte[]? body = null)
        : this((int)status, body ?? []) { }
}
