using System.Net.NetworkInformation;

namespace Quillamar;

public static class Network
{
    /// <summary>The only way to the internet is a mobile carrier, where every byte may cost.</summary>
    public static bool IsMetered
    {
        get
        {
            var ways = NetworkInterface.GetAllNetworkInterfaces()
                .Where(way => way.OperationalStatus == OperationalStatus.Up
                    && way.NetworkInterfaceType is not (NetworkInterfaceType.Loopback or NetworkInterfaceType.Tunnel))
                .ToList();
            return ways.Count > 0 && ways.TrueForAll(way => way.NetworkInterfaceType is NetworkInterfaceType.Wwanpp or NetworkInterfaceType.Wwanpp2);
        }
    }

    /// <summary>Whether there is any way to this host; this machine itself is always there. Takes too long to ask in every step.</summary>
    public static bool Reaches(string host) =>
        Uri.TryCreate("https://" + host, UriKind.Absolute, out var uri) && uri.IsLoopback || Core.Web.Way != null || NetworkInterface.GetIsNetworkAvailable();
}
