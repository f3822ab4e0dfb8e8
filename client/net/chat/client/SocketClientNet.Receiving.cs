/*
 * Reads bytes from the socket on the receiving thread and turns them into packets for packetList.
 * Receive blocks for the next chunk and hands it to DecodeMsg, which appends it to bytesBuffer and
 * parses as many packets as are complete. A rest stays in the buffer until more data arrives. The
 * buffer and parser have no lock, so ClearReceived may run only while no receiving thread is
 * active.
 */
using System;
using System.Net.Sockets;
using System.Threading;

namespace GameBase;

// The receiving thread: splits the received data into packets.
public partial class SocketClientNet
{
    private const int DEFAULT_RECEIVE_SIZE = 65536, FirstBufferLength = 1 << 20, LongestBuffer = 64 << 20;

    private readonly PacketParser parser = new();
    private byte[] bytesBuffer = new byte[FirstBufferLength];
    /// <summary>
    /// The unread bytes start at bufferIndex and number bufferCount; their end never lies beyond
    /// the buffer.
    /// </summary>
    private int bufferIndex, bufferCount;

    private int BUFFER_MAX_LENGTH => bytesBuffer.Length;

    private void ClearReceived()
    {
        parser.Reset();
        (bufferIndex, bufferCount) = (0, 0);
    }

    private void Receive(Socket socket)
    {
        var chunk = new byte[DEFAULT_RECEIVE_SIZE];
        try
        {
            while (true)
            {
                // Returns 0 when the server has closed its side. After 30 seconds without data the
                // socket's ReceiveTimeout raises a SocketException, which also breaks the
                // connection.
                int size = socket.Receive(chunk);
                if (size <= 0)
                {
                    Break(socket, $"Socket receive error: {size}");
                    return;
                }
                if (!DecodeMsg(chunk, size))
                {
                    Break(socket, "a packet of an impossible length");
                    return;
                }
            }
        }
        catch (SocketException failure)
        {
            Break(socket, $"Socket EndReceive Exception, ErrorCode = {failure.ErrorCode}, SocketErrorCode = {failure.SocketErrorCode}");
        }
        catch (Exception failure)
        {
            Break(socket, $"receive msg failed threadId:{Environment.CurrentManagedThreadId} {failure}");
        }
    }

    /// <summary>
    /// Appends received data to the buffer and reads all complete packets. False if the data is invalid and reading cannot
    /// continue.
    /// </summary>
    private bool DecodeMsg(byte[] chunk, int size)
    {
        if (!MakeRoom(size)) return false;
        chunk.AsSpan(0, size).CopyTo(bytesBuffer.AsSpan(bufferIndex + bufferCount));
        bufferCount += size;
        bool result = true;
        try
        {
            while (parser.Parse(bytesBuffer, ref bufferIndex, ref bufferCount, ref result))
                lock (packetList) packetList.Enqueue(parser.GetPacket());
        }
        catch (Exception failure)
        {
            OnError($"Socket receive thrift exception: {failure}");
            return false;
        }
        return result;
    }

    // The buffer has a maximum size, so that a packet with a wrong length cannot exhaust the memory.
    private bool MakeRoom(int size)
    {
        if (bufferIndex + bufferCount + size <= BUFFER_MAX_LENGTH) return true;
        if (bufferCount + size > LongestBuffer) return false;
        // Moves the unread bytes to the front if that frees enough space, otherwise doubles the
        // buffer. With 1,048,576 bytes, index 1,000,000, count 40,000 and size 65,536, the 105,536
        // bytes fit after moving. With count 1,000,000 they need 1,065,536, so the buffer grows to
        // 2,097,152.
        var target = bufferCount + size < BUFFER_MAX_LENGTH ? bytesBuffer : new byte[BUFFER_MAX_LENGTH * 2];
        Buffer.BlockCopy(bytesBuffer, bufferIndex, target, 0, bufferCount);
        (bytesBuffer, bufferIndex) = (target, 0);
        return true;
    }
}
