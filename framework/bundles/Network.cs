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
                .Where(way => way.OperationalStatus == OperationalStatus.Up && way.NetworkInterfaceType is not (NetworkInterfaceType.Loopback or NetworkInterfaceType.Tunnel))
                .ToList();
            return ways.Count > 0 && ways.TrueForAll(way => way.NetworkInterfaceType is NetworkInterfaceType.Wwanpp or NetworkInterfaceType.Wwanpp2);
        }
    }
}
