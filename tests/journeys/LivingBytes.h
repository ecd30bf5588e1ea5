#pragma once

// The memory that this program holds, to the last byte. What the allocator keeps for later does not count, since that
// comes and goes. Always 0 while memory errors are watched for.
long LivingBytes();
